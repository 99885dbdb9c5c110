import { registerOrganism } from '@/engine/organisms';
import { OrgListVoucherLoader } from './skeleton';

registerOrganism('org_list_voucher', {
  view: async () => (await import('./view')).OrgListVoucher,
  skeleton: OrgListVoucherLoader,
});
