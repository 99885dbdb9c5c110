import { registerOrganism } from '@/engine/organisms';
import { OrgDetailsLListLoader } from '@/organisms/transactions/movements/skeleton';

registerOrganism('org_details_l_list_collapse', {
  view: async () => (await import('./view')).OrgDetailsLListCollapse,
  skeleton: OrgDetailsLListLoader,
});
