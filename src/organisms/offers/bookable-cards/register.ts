import { registerOrganism } from '@/engine/organisms';
import { CardCarouselWithoutThumbnailLoader } from './skeleton';

registerOrganism('org_card_carousel_without_thumbnail_l', {
  view: async () => (await import('./view')).CardCarouselWithoutThumbnail,
  skeleton: CardCarouselWithoutThumbnailLoader,
});
registerOrganism('org_list_card_without_thumbnail_l', {
  view: async () => (await import('./view')).OrgListCardWithoutThumbnailL,
  skeleton: CardCarouselWithoutThumbnailLoader,
});
