import { registerOrganism } from '@/engine/organisms';

registerOrganism('org_details_l_list_collapse', {
  view: async () => (await import('./view')).OrgDetailsLListCollapse,
});
