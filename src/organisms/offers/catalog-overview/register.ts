import { registerOrganism } from '@/engine/organisms';
import { carouselLoader } from '@/organisms/shared/carousel-skeleton';

registerOrganism('org_catalog_overview', {
  view: async () => (await import('./view')).OrgCatalogOverview,
  skeleton: carouselLoader('var(--card-image-small)', 'calc(209 * var(--h))'),
});
