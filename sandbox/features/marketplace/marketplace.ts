import { screen } from '../../kit/kit';
import {
  cardLCarousel,
  cardMPriceCarousel,
  carouselCardCoverM,
  top3card,
} from '../../samples/card-carousels';
import { cardMGridCircle, listCardCoverS } from '../../samples/card-grids';

screen('MARKETPLACE_TAB', {
  guests: true,
  blocks: {
    categories: cardMGridCircle,
    events: cardLCarousel,
    deals: cardMPriceCarousel,
    top3: top3card,
    partners: carouselCardCoverM,
    nearby: listCardCoverS,
  },
});
