/*
 * Builds sample data for the parts of an offer's page: head card, banner, catalogue sections,
 * reviews, contact buttons and subscription button. An export passes a name and an entity to
 * `sample`, then hands the function it gets back a builder, which receives `say` and returns the
 * data in one language. The builders share the service's texts, its option action and the
 * subscription data, so a change to one of these can show in several samples. Cards of services
 * and events come from the catalogue samples, which give at most four.
 */
import { OrgCatalogOverview } from '@/organisms/offers/catalog-overview/record';
import { OrgDetailsCard } from '@/organisms/offers/details-head/record';
import { StickedButtonWithTitleEntity } from '@/organisms/offers/place-contact/record';
import { OrgRatingReviewEntity } from '@/organisms/offers/reviews/record';
import { OrgSubscribeNowEntity } from '@/organisms/offers/subscribe/record';
import type { Said } from '../kit/kit';
import { events, services } from './catalogue';
import { chime, clip } from './recordings';
import { behindCode, icon, page, photo, price, type Say, sample } from './sample';
import { TERMS_PDF } from './terms';

/**
 * Used for the head card, the banner and the item name in the review request, so the three keep
 * naming the same service.
 */
const SERVICE: Said = { fr: 'Sons du pays', en: 'Sounds of home', ar: 'أنغام الوطن' };
const MUSIC: Said = { fr: 'Musique sans publicité', en: 'Music without ads', ar: 'موسيقى بلا إعلانات' };

/**
 * Without `as const` the flag would widen to `string`, because this list is built apart from the
 * entity it has to fit.
 */
const actions = (say: Say) => [
  {
    label: say({ fr: 'Options', en: 'Options', ar: 'خيارات' }),
    enable: 'true' as const,
    thumbnail: icon('atom_secondaryicon_option_white.svg'),
    destinationModel: page('/ServiceActionsBottomSheetPagePath', 'SERVICE_ACTIONS', {
      itemId: 'service-music',
    }),
  },
];

export const detailscard = sample(
  'org_detailscard',
  OrgDetailsCard,
)((say) => ({
  title: say(SERVICE),
  subTitle: say(MUSIC),
  cover: photo('music'),
  thumbnail: photo('music'),
  actions: actions(say),
}));

/**
 * Uses the same entity as `detailscard`, with slides added. The three slides differ on purpose in
 * shape: a sound with a tag and an icon, a plain photo used both as cover and as media, and a
 * video. `isEmpty` is a text, and 'false' is truthy in JavaScript, so a reader of it has to
 * compare the word.
 */
export const carouselBanner = sample(
  'org_carousel_banner',
  OrgDetailsCard,
)((say) => ({
  title: say(SERVICE),
  subTitle: say(MUSIC),
  cover: photo('music'),
  thumbnail: photo('music'),
  actions: actions(say),
  isEmpty: 'false',
  items: [
    {
      title: say({ fr: 'L’extrait du jour', en: 'Today’s excerpt', ar: 'مقطع اليوم' }),
      subTitle: say(SERVICE),
      tag: say({ fr: 'Gratuit', en: 'Free', ar: 'مجاني' }),
      cover: photo('music'),
      media: { type: 'AUDIO', value: chime() },
      iconTag: icon('atom_primaryicon_star_filled.svg'),
    },
    {
      title: say({ fr: 'En concert', en: 'In concert', ar: 'في حفل' }),
      cover: photo('concert'),
      media: photo('concert'),
    },
    {
      title: say({ fr: 'Le clip', en: 'The video', ar: 'الفيديو' }),
      cover: photo('sea'),
      media: { type: 'VIDEO', value: clip() },
    },
  ],
}));

/**
 * Five sections, with item fields that vary from one to the next. The trailers are the first two
 * service cards, copied by spread with a video added, so the cards of the first section stay as
 * they are. The excerpt borrows the destination of the second service card; `?.` makes it
 * undefined when there are fewer than two. The document is chosen by language too, since `say`
 * picks its `itemId`.
 */
export const catalogOverview = sample(
  'org_catalog_overview',
  OrgCatalogOverview,
)((say) => ({
  section1: {
    sectionTitle: say({ fr: 'Nouveautés', en: 'New', ar: 'جديد' }),
    items: services(say),
  },
  section2: {
    sectionTitle: say({ fr: 'Bandes-annonces', en: 'Trailers', ar: 'إعلانات الأفلام' }),
    items: services(say)
      .slice(0, 2)
      .map((item) => ({ ...item, video: { type: 'VIDEO', value: clip() } })),
  },
  section3: {
    sectionTitle: say({ fr: 'Extraits', en: 'Excerpts', ar: 'مقاطع' }),
    items: [
      {
        title: say({ fr: 'Le soleil de la lagune', en: 'Sun over the lagoon', ar: 'شمس البحيرة' }),
        subTitle: 'Awa K.',
        thumbnail: photo('music'),
        audio: { type: 'AUDIO', value: chime() },
        destinationModel: services(say)[1]?.destinationModel,
      },
    ],
  },
  section4: {
    sectionTitle: say({ fr: 'Documents', en: 'Documents', ar: 'الوثائق' }),
    items: [
      {
        title: say({ fr: 'Conditions générales', en: 'Terms and conditions', ar: 'الشروط والأحكام' }),
        subTitle1: 'PDF',
        thumbnail: icon('atom_primaryicon_receipt_filled.svg'),
        thumbnailAction: icon('atom_primaryicon_download_outlined.svg'),
        destinationModel: page('/PdfPagePath', 'DOCUMENT', { itemId: say(TERMS_PDF) }),
      },
    ],
  },
  section5: {
    sectionTitle: say({ fr: 'Sur scène', en: 'On stage', ar: 'على المسرح' }),
    items: events(say),
  },
}));

/**
 * The reply comes last because it is optional. The first review has none, so `reply && say(reply)`
 * leaves its `adminResponse` undefined, while the second gets a text. The note is kept as text,
 * like the other figures here.
 */
const REVIEWS: [reviewId: string, pseudo: string, note: string, text: Said, reply?: Said][] = [
  [
    'review-1',
    'Awa',
    '5',
    { fr: 'Mes chansons préférées, enfin !', en: 'My favorite songs at last!', ar: 'أغانيّ المفضلة أخيرًا!' },
  ],
  [
    'review-2',
    'Serge',
    '3',
    { fr: 'Bien, mais parfois lent.', en: 'Good, but slow at times.', ar: 'جيد لكنه بطيء أحيانًا.' },
    { fr: 'Merci, nous y travaillons.', en: 'Thank you, we are on it.', ar: 'شكرًا، نعمل على ذلك.' },
  ],
];

/**
 * The average of 4.6 and the count of 128 are set by hand, not worked out from `REVIEWS`, so
 * adding a review leaves them unchanged. The destination carries both the rules of the form, with
 * nickname and rating required and the comment optional, and the request to send afterwards, which
 * names the service being rated.
 */
export const ratingReview = sample(
  'ORG_RATING_REVIEW',
  OrgRatingReviewEntity,
)((say) => ({
  activeReview: 'true',
  section1: {
    sectionTitle: say({ fr: 'Notes et avis', en: 'Ratings and reviews', ar: 'التقييمات والتعليقات' }),
    averageRating: '4.6',
    NumbersOfReviews: '128',
    canReview: 'true',
    labelButton: say({ fr: 'Donner mon avis', en: 'Write a review', ar: 'أضف تعليقك' }),
    destinationModel: page('/WriteReviewBottomSheetPagePath', undefined, {
      body: {
        ratingModel: { nickName: 'REQUIRED', rating: 'REQUIRED', comment: 'OPTIONAL' },
        action: {
          path: '/common/reviews',
          body: {
            actionName: 'ADD_REVIEW',
            request: { entityId: 'service-music', entityType: 'SERVICE', itemName: say(SERVICE) },
          },
        },
      },
    }),
  },
  section2: {
    items: REVIEWS.map(([reviewId, pseudo, note, text, reply]) => ({
      reviewId,
      pseudo,
      note,
      text: say(text),
      date: say({ fr: '12 juin 2025', en: '12 June 2025', ar: '12 يونيو 2025' }),
      adminResponse: reply && say(reply),
      reviewStatus: 'PUBLISHED',
    })),
  },
}));

/**
 * The second subtitle starts with a space so that, set right after the first, it reads 'Open until
 * 18:00'. Keep that space in each language. The two destinations have different shapes: directions
 * carry a location, whereas the call carries a type and a number.
 */
export const stickedButtonsWithTitle = sample(
  'org_sticked_buttons_with_title',
  StickedButtonWithTitleEntity,
)((say) => ({
  title: say({ fr: 'Boutique de la Lagune', en: 'Lagoon shop', ar: 'متجر البحيرة' }),
  subTitle1: say({ fr: 'Ouvert', en: 'Open', ar: 'مفتوح' }),
  subTitle2: say({ fr: ' jusqu’à 18:00', en: ' until 18:00', ar: ' حتى 18:00' }),
  destinationItineraryModel: {
    label: say({ fr: 'Itinéraire', en: 'Directions', ar: 'الاتجاهات' }),
    thumbnail: icon('atom_primaryicon_location_outlined.svg'),
    destinationModel: {
      location: { lat: '5.3364', lon: '-4.0267' },
      track: { eventName: 'Directions Clicked' },
    },
  },
  destinationCallModel: {
    label: say({ fr: 'Appeler', en: 'Call', ar: 'اتصال' }),
    thumbnail: icon('atom_primaryicon_phone.svg'),
    destinationModel: { destinationType: 'ACTION_CALL', phone: '+2252720304050' },
  },
}));

/**
 * Kept as a plain builder because it is used in two ways: `subscribe` passes it to `sample`
 * unchanged, and `stickedButton` spreads its result.
 */
const subscribeNow = (say: Say) => ({
  label: say({ fr: 'S’abonner', en: 'Subscribe', ar: 'اشترك' }),
  price: price('500'),
  destinationModel: behindCode(
    page('/RecapSubscriptionPage', 'SUBSCRIPTION_RECAP', { itemId: 'service-music' }),
  ),
});

export const subscribe = sample('org_subscribe', OrgSubscribeNowEntity)(subscribeNow);

/**
 * The spread has to come first, so that the label and destination below it win; from the shared
 * data only the price of 500 remains. The destination is replaced whole, not merged, so the
 * `behindCode` wrapping does not carry over to the tickets page.
 */
export const stickedButton = sample(
  'org_sticked_button',
  OrgSubscribeNowEntity,
)((say) => ({
  ...subscribeNow(say),
  label: say({ fr: 'Acheter des billets', en: 'Buy tickets', ar: 'شراء التذاكر' }),
  destinationModel: page('/EventTicketsBottomSheetPagePath', 'MARKETPLACE_EVENTS_TICKETS', {
    itemId: 'event-jazz',
  }),
}));
