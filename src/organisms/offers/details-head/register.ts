import { registerOrganism } from '@/engine/organisms';

registerOrganism('org_carousel_banner', {
  view: async () => (await import('./view')).OrgCarouselBanner,
  section: 'collapsing',
});
registerOrganism('org_detailscard', {
  view: async () => (await import('./view')).StickyHeaderWidget,
  section: 'collapsing',
});
