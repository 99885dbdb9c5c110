import { registerOrganism } from '@/engine/organisms';
import { OrgCardLBalanceLoader } from './skeleton';

registerOrganism('org_card_l_balance', {
  view: async () => (await import('./view')).OrgCardLBalance,
  skeleton: OrgCardLBalanceLoader,
});
