import { registerOrganism } from '@/engine/organisms';

registerOrganism('org_carousel_banner', {
  view: async () => (await import('./view')).OrgCarouselBanner,
  section: 'collapsing',
});
// The same head with a single picture.
registerOrganism('org_detailscard', {
  view: async () => (await import('./view')).OrgCarouselBanner,
  section: 'collapsing',
});
