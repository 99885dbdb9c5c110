import { registerOrganism } from '@/engine/organisms';
import { OrgDetailsLListLoader } from './skeleton';

registerOrganism('org_details_l_list', {
  view: async () => (await import('./view')).OrgDetailsLList,
  skeleton: OrgDetailsLListLoader,
});
