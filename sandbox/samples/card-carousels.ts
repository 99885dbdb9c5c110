/*
 * Builds the sample carousels from the shared catalogue of events, services and partners. Each
 * sample takes a function that makes the content and, as a second argument, the section's title.
 * Some carousels show the catalogue's cards as they are, others reshape them to bring out states
 * such as sold out or discounted.
 */
import { OrgCardCoverDestination } from '@/organisms/offers/bookable-cards/record';
import { OrgCardCover } from '@/organisms/shared/card-list-record';
import type { Said } from '../kit/kit';
import { events, partners, services } from './catalogue';
import { chime } from './recordings';
import { type Card, page, photo, price, type Say, sample, seeAll } from './sample';

const EVENTS: Said = { fr: 'À l’affiche', en: 'Coming up', ar: 'فعاليات قادمة' };
const SERVICES: Said = { fr: 'Nos services', en: 'Our services', ar: 'خدماتنا' };
const PARTNERS: Said = { fr: 'Nos partenaires', en: 'Our partners', ar: 'شركاؤنا' };
const BOOK: Said = { fr: 'Réserver', en: 'Book', ar: 'احجز' };

/**
 * Takes the singular, since the S is added here: 'VENDOR' opens 'ALL_VENDORS'.
 */
const allItems = (say: Say, entityType: string) =>
  seeAll(say, page('/ItemsByCategoryPage', `ALL_${entityType}S`));

/**
 * Moves the price to the footer; `price: undefined` has to follow the spread to clear the event's
 * own. The second event, index 1, plays the sold-out one: it gets a status and a tag and loses its
 * button, but keeps the destination from the spread. With fewer than two events, that state would
 * not appear.
 */
const bookable = (say: Say): Card[] =>
  events(say).map((event, index) => ({
    ...event,
    price: undefined,
    footerPrice: event.price,
    status: index === 1 ? 'SOLDOUT' : undefined,
    tag: index === 1 ? say({ fr: 'Complet', en: 'Sold out', ar: 'نفدت التذاكر' }) : undefined,
    button: index === 1 ? undefined : { label: say(BOOK), destinationModel: event.destinationModel },
  }));

export const cardMCarousel = sample('org_card_m_carousel', OrgCardCover)(
  (say) => ({ items: services(say), seeAll: allItems(say, 'SERVICE') }),
  SERVICES,
);

export const carouselCardCoverM = sample('org_carousel_card_cover_m', OrgCardCover)(
  (say) => ({ items: partners(say), seeAll: allItems(say, 'VENDOR') }),
  PARTNERS,
);

export const cardLCarousel = sample('org_card_l_carousel_image_square', OrgCardCover)(
  (say) => ({ items: events(say), seeAll: allItems(say, 'EVENT') }),
  EVENTS,
);

/**
 * Drops the thumbnail and turns the price into a text label. Every service needs a price here, as
 * a missing one would read 'undefined undefined'. Within the callback, `price` is the item's field
 * and hides the imported function.
 */
export const cardLCarouselOverlay = sample('org_card_l_carousel_image_overlay', OrgCardCover)(
  (say) => ({
    items: services(say).map(({ thumbnail, price, ...item }) => ({
      ...item,
      label: `${price?.value} ${price?.currency}`,
    })),
  }),
  { fr: 'À découvrir', en: 'Discover', ar: 'اكتشف' },
);

export const cardLargeCarousel = sample('org_card_large_carousel_image_square', OrgCardCover)(
  (say) => ({ items: bookable(say), seeAll: allItems(say, 'EVENT') }),
  EVENTS,
);

/**
 * Only the first service is shown as discounted. Its tag is fixed text, not computed: 40 % off 2
 * 500 leaves 1 500, so the catalogue's first price has to be that for the card to add up.
 */
export const cardMPriceCarousel = sample('org_card_m_price_carousel', OrgCardCover)(
  (say) => ({
    items: services(say).map((item, index) => ({
      ...item,
      promotionalPrice: item.price,
      initialPrice: index === 0 ? price('2 500') : undefined,
      tag: index === 0 ? '-40 %' : undefined,
    })),
    seeAll: allItems(say, 'SERVICE'),
  }),
  { fr: 'Les bonnes affaires', en: 'Deals', ar: 'أفضل العروض' },
);

export const carouselCardSmallPartnerCatalog = sample(
  'org_carousel_card_small_partner_catalog',
  OrgCardCover,
)((say) => ({ items: partners(say) }), PARTNERS);

/**
 * Offers the same bookable events as the large carousel, but with a filter page as `destination`
 * in place of `seeAll`.
 */
export const cardCarouselWithoutThumbnailL = sample(
  'org_card_carousel_without_thumbnail_l',
  OrgCardCoverDestination,
)((say) => ({ items: bookable(say), destination: page('/filterBottomSheetPagePath', 'EVENTS_FILTER') }), {
  fr: 'Tous les événements',
  en: 'All events',
  ar: 'جميع الفعاليات',
});

/**
 * The ranking is just the catalogue's order, and a shorter catalogue gives fewer cards.
 */
export const top3card = sample('org_top3card', OrgCardCover)(
  (say) => ({ items: services(say).slice(0, 3) }),
  {
    fr: 'Le top 3',
    en: 'The top 3',
    ar: 'أفضل ثلاثة',
  },
);

/**
 * Id, title and subtitle, read by position below.
 */
const ANNOUNCEMENTS: [id: string, title: Said, subTitle: Said][] = [
  [
    'voice-security',
    { fr: 'Protégez votre code secret', en: 'Protect your secret code', ar: 'احمِ رمزك السري' },
    {
      fr: 'Nos conseillers ne le demandent jamais.',
      en: 'Our advisers never ask for it.',
      ar: 'مستشارونا لا يطلبونه أبدًا.',
    },
  ],
  [
    'voice-fees',
    { fr: 'Des transferts sans frais', en: 'Transfers without fees', ar: 'تحويلات بلا رسوم' },
    { fr: 'Jusqu’à 5 000 FCFA par jour.', en: 'Up to 5 000 FCFA a day.', ar: 'حتى 5 000 FCFA في اليوم.' },
  ],
];

export const cardContentVocalCarousel = sample('org_card_content_vocal_caroussel', OrgCardCover)(
  (say) => ({
    items: ANNOUNCEMENTS.map(([id, title, subTitle]) => ({
      id,
      title: say(title),
      subTitle: say(subTitle),
      thumbnail: photo('person'),
      audio: { type: 'AUDIO', value: chime(4) },
    })),
    request: { path: '/organisms/voice-announcements', requestParams: {}, emptyStatus: 'true' },
  }),
  { fr: 'À écouter', en: 'Listen', ar: 'استمع' },
);
