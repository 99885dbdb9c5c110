import { registerOrganism } from '@/engine/organisms';
import { OrgStickedButtonHLoader } from './skeleton';

registerOrganism('org_sticked_buttons', {
  view: async () => (await import('./view')).OrgConfirmPayment,
  notOn: 'WITHDRAWAL_CONFIRMATION',
});
registerOrganism('org_sticked_buttons_h', {
  view: async () => (await import('./view')).OrgStickedButtonH,
  skeleton: OrgStickedButtonHLoader,
});
