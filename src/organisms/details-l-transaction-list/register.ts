import { registerOrganism } from '@/engine/organisms';

registerOrganism('org_details_l_transaction_list', {
  view: async () => (await import('./view')).OrgDetailsLTransactionList,
});
