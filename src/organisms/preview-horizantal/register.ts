import { registerOrganism } from '@/engine/organisms';
import { carouselLoader } from '../card-cover/skeletons';

registerOrganism('org_preview_horizantal', {
  view: async () => (await import('./view')).OrgPreviewCardCarousel,
  skeleton: carouselLoader('var(--card-preview-horizontal-width)', 'var(--card-preview-height)'),
});
