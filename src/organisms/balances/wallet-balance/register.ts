import { registerOrganism } from '@/engine/organisms';
import { OrgCardSBalanceLoader } from './skeleton';

registerOrganism('org_card_s_balance', {
  view: async () => (await import('./view')).OrgCardSBalance,
  skeleton: OrgCardSBalanceLoader,
});
