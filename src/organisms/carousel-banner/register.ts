import { registerOrganism } from '@/engine/organisms';

registerOrganism('org_carousel_banner', {
  view: async () => (await import('./view')).OrgCarouselBanner,
  section: 'collapsing',
});
