import { registerOrganism } from '@/engine/organisms';

registerOrganism('org_catalog_overview', {
  view: async () => (await import('./view')).OrgCatalogOverview,
});
