import { registerOrganism } from '@/engine/organisms';
import { OrgListCardWalletSubAccountLoader } from '../list-card-wallet-sub-account/skeleton';

registerOrganism('org_list_card_l_actions', {
  view: async () => (await import('./view')).OrgListCardLActions,
  skeleton: OrgListCardWalletSubAccountLoader,
});
