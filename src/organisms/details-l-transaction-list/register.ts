import { registerOrganism } from '@/engine/organisms';
import { OrgDetailsLTransactionListLoader } from './skeleton';

registerOrganism('org_details_l_transaction_list', {
  view: async () => (await import('./view')).OrgDetailsLTransactionList,
  skeleton: OrgDetailsLTransactionListLoader,
});
