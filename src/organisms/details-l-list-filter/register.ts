import { registerOrganism } from '@/engine/organisms';
import { OrgDetailsLListLoader } from '../details-l-list/skeleton';

registerOrganism('org_details_l_list_filter', {
  view: async () => (await import('./view')).OrgDetailsLListHistoryTransaction,
  skeleton: OrgDetailsLListLoader,
});
