import { registerOrganism } from '@/engine/organisms';
import { OrgListCardWalletSubAccountLoader } from '../list-card-wallet-sub-account/skeleton';

registerOrganism('org_list_card_content_detail', {
  view: async () => (await import('./view')).OrgListCardContentDetail,
  skeleton: OrgListCardWalletSubAccountLoader,
});
