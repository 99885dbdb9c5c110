import { registerOrganism } from '@/engine/organisms';
import { carouselLoader } from '@/organisms/shared/carousel-skeleton';

const carousels = () => import('./carousels');

registerOrganism('org_card_m_carousel', {
  view: async () => (await carousels()).OrgCarouselCardCoverMedium,
  skeleton: carouselLoader('var(--card-image-medium)', 'calc(225 * var(--h))'),
});
registerOrganism('org_carousel_card_cover_m', {
  view: async () => (await carousels()).OrgCarouselCardCoverMedium,
});
registerOrganism('org_card_l_carousel_image_square', {
  view: async () => (await carousels()).OrgCarouselCardCoverLarge,
  skeleton: carouselLoader('var(--card-image-large)', 'calc(225 * var(--h))'),
});
registerOrganism('org_card_l_carousel_image_overlay', {
  view: async () => (await carousels()).OrgCarouselCardCoverOverlay,
  skeleton: carouselLoader('var(--card-image-small)', 'calc(230 * var(--h))'),
});
registerOrganism('org_card_m_price_carousel', {
  view: async () => (await carousels()).OrgCardMPriceCarousel,
  skeleton: carouselLoader('var(--card-image-medium)', 'calc(270 * var(--h))'),
});
registerOrganism('org_carousel_card_small_partner_catalog', {
  view: async () => (await carousels()).CarouselCardSmallPartnersCatalog,
  skeleton: carouselLoader('var(--card-image-small)', 'calc(209 * var(--h))'),
});
registerOrganism('org_card_large_carousel_image_square', {
  view: async () => (await carousels()).CarouselCardLargeWithoutThumbnail,
  skeleton: carouselLoader('var(--card-image-large)', 'calc(302 * var(--h))'),
});
