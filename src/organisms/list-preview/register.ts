import { registerOrganism } from '@/engine/organisms';
import { carouselLoader } from '../card-cover/skeletons';

registerOrganism('org_list_preview', {
  view: async () => (await import('./view')).OrgListPreview,
  skeleton: carouselLoader('var(--card-preview-horizontal-width)', 'var(--card-preview-height)'),
});
