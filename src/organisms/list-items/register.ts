import { registerOrganism } from '@/engine/organisms';
import { OrgListCardWalletSubAccountLoader } from '../list-card-wallet-sub-account/skeleton';

registerOrganism('org_list', {
  view: async () => (await import('./view')).OrgListItems,
  skeleton: OrgListCardWalletSubAccountLoader,
});
