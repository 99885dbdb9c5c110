import { registerOrganism } from '@/engine/organisms';
import { OrgCardMyLineBalanceLoader } from './skeleton';

registerOrganism('org_card_myline_balance', {
  view: async () => (await import('./view')).OrgCardMyLineBalance,
  skeleton: OrgCardMyLineBalanceLoader,
});
