import { registerOrganism } from '@/engine/organisms';
import { gridLoader } from '@/organisms/media/picture-grid/skeleton';

registerOrganism('org_thumbnailcards_carousel', {
  view: async () => (await import('./view')).OrgThumbnailsCarousel,
  skeleton: gridLoader(5, '50%'),
});
