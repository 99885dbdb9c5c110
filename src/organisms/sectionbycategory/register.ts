import { registerOrganism } from '@/engine/organisms';
import { OrgFilterCategoryLoader } from '../filter-category/skeleton';

registerOrganism('org_sectionbycategory', {
  view: async () => (await import('./view')).OrgSectionCategory,
  skeleton: OrgFilterCategoryLoader,
});
