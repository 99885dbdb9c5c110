import { registerOrganism } from '@/engine/organisms';
import { OrgFilterCategoryLoader } from '../filters/skeleton';

registerOrganism('org_sectionbycategory', {
  view: async () => (await import('./view')).OrgSectionCategory,
  skeleton: OrgFilterCategoryLoader,
});
