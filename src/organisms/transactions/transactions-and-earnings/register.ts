import { registerOrganism } from '@/engine/organisms';
import { OrgListCardLHistoryLoader } from '../latest/skeleton';
import { OrgDetailsLListLoader } from '../movements/skeleton';

registerOrganism('org_details_l_transaction_list', {
  view: async () => (await import('./view')).OrgDetailsLTransactionList,
  skeleton: OrgListCardLHistoryLoader,
});
registerOrganism('org_details_l_earning_list', {
  view: async () => (await import('./view')).OrgDetailsLEarningList,
  skeleton: OrgDetailsLListLoader,
});
registerOrganism('org_details_l_transaction', {
  view: async () => (await import('./view')).OrgDetailsLTransaction,
});
