import { registerOrganism } from '@/engine/organisms';
import { carouselLoader } from '@/organisms/shared/carousel-skeleton';

const skeleton = carouselLoader('var(--card-preview-horizontal-width)', 'var(--card-preview-height)');

registerOrganism('org_preview_horizantal', {
  view: async () => (await import('./one-row')).OrgPreviewCardCarousel,
  skeleton,
});
registerOrganism('org_list_preview', {
  view: async () => (await import('./by-subject')).OrgListPreview,
  skeleton,
});
