import { type Block, screen } from '../../kit/kit';
import {
  cardLCarousel,
  cardMPriceCarousel,
  carouselCardCoverM,
  top3card,
} from '../../samples/card-carousels';
import { cardMGridCircle, listCardCoverS } from '../../samples/card-grids';
import { ratingReview } from '../../samples/details';

/** What is said of the month's service. A review is written on the service's own page, not here. */
const reviews: Block = {
  ...ratingReview,
  data: (call) => {
    const { section1, ...block } = ratingReview.data(call);
    const sectionTitle = call.say({
      fr: 'Avis sur Sons du pays',
      en: 'Reviews of Sounds of home',
      ar: 'آراء حول أنغام الوطن',
    });
    return { ...block, section1: { ...(section1 as object), sectionTitle, canReview: 'false' } };
  },
};

screen('MARKETPLACE_TAB', {
  guests: true,
  blocks: {
    categories: cardMGridCircle,
    events: cardLCarousel,
    deals: cardMPriceCarousel,
    top3: top3card,
    partners: carouselCardCoverM,
    nearby: listCardCoverS,
    reviews,
  },
});
