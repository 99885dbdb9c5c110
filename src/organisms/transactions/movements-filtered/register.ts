import { registerOrganism } from '@/engine/organisms';
import { OrgDetailsLListLoader } from '../movements/skeleton';

registerOrganism('org_details_l_list_filter', {
  view: async () => (await import('./view')).OrgDetailsLListHistoryTransaction,
  skeleton: OrgDetailsLListLoader,
});
