import type { JsonMap } from '@/entities/codecs';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { anyone, customers } from '@/navigation/accepts';
import { pagesOf, registerRoutes } from '@/navigation/routes';
import type { OrgRatingReviewEntity } from '@/organisms/offers/reviews/record';

declare module '@/navigation/routes' {
  interface Routes {
    '/MarketPlacePage': Route;
    '/ItemsByCategoryPage': Route<ArgumentsDataScreen>;
    '/ResidentialOffersPagePath': Route<ArgumentsDataScreen>;
    '/DetailResidentialOffersPagePath': Route<ArgumentsDataScreen>;
    '/ResidentialOffersMultipleBottomSheetPagePath': Route<ArgumentsDataScreen>;
    '/DetailServicePage': Route<ArgumentsDataScreen>;
    '/PartnersDetailsPagePath': Route<ArgumentsDataScreen>;
    '/EventDetailsPagePath': Route<ArgumentsDataScreen>;
    '/EventTicketsBottomSheetPagePath': Route<ArgumentsDataScreen>;
    '/ServiceActionsBottomSheetPagePath': Route<ArgumentsDataScreen>;
    '/EventActionsBottomSheetPagePath': Route<ArgumentsDataScreen>;
    '/PartnerActionsBottomSheetPagePath': Route<ArgumentsDataScreen>;
    '/ContactSectionBottomSheet': Route<ArgumentsDataScreen>;
    '/MyTicketsPagePath': Route<ArgumentsDataScreen>;
    '/TicketsPurchasedListPagePath': Route<ArgumentsDataScreen>;
    '/AllRatingReviewPagePath': Route<OrgRatingReviewEntity>;
    /** `body` is a `BodyRatingReview`, and so is the result: what was sent. */
    '/WriteReviewBottomSheetPagePath': Route<ArgumentsDataScreen, JsonMap>;
    '/UnsubscribeServicePagePath': Route<ArgumentsDataScreen>;
  }
}

const lists = pagesOf(() => import('./list-pages'));
const details = pagesOf(() => import('./detail-pages'));
const tickets = pagesOf(() => import('./ticket-pages'));

const fromServer = { accepts: anyone.args };
const sheet = (height: number) => ({ ...fromServer, as: 'sheet' as const, height });
const sameAs = <Page extends string>(page: Page) => ({
  ...fromServer,
  open: (data: ArgumentsDataScreen) => ({ page, data }),
});
const residentialOffers = lists('ResidentialOffersPage');

registerRoutes({
  '/MarketPlacePage': { page: lists('MarketPlacePage') },
  '/ItemsByCategoryPage': { ...fromServer, page: lists('ItemsByCategoryPage') },
  '/ResidentialOffersPagePath': { ...fromServer, page: residentialOffers },
  '/DetailResidentialOffersPagePath': { ...fromServer, page: residentialOffers },
  '/ResidentialOffersMultipleBottomSheetPagePath': {
    ...sheet(400),
    page: lists('ResidentialOffersMultiplePage'),
  },

  '/DetailServicePage': { ...fromServer, page: details('DetailServicePage') },
  '/PartnersDetailsPagePath': sameAs('/DetailServicePage'),
  '/EventDetailsPagePath': {
    ...fromServer,
    page: details('DetailEventPage'),
    name: 'EventDetailsPagePathRoute',
  },
  '/ServiceActionsBottomSheetPagePath': { ...sheet(410), page: details('ServiceActionPage') },
  '/EventActionsBottomSheetPagePath': sameAs('/ServiceActionsBottomSheetPagePath'),
  '/PartnerActionsBottomSheetPagePath': sameAs('/ServiceActionsBottomSheetPagePath'),
  '/ContactSectionBottomSheet': sameAs('/ServiceActionsBottomSheetPagePath'),
  '/UnsubscribeServicePagePath': { ...fromServer, page: () => import('./unsubscribe-page') },

  '/EventTicketsBottomSheetPagePath': { ...sheet(560), page: tickets('EventsTicketsBottomSheetPage') },
  '/MyTicketsPagePath': { page: tickets('MyTicketsPage'), accepts: customers.args, name: 'MyTicketsRoute' },
  '/TicketsPurchasedListPagePath': { page: tickets('DetailTicketPage'), accepts: customers.args },

  '/AllRatingReviewPagePath': {
    page: () => import('./all-reviews-page'),
    // A block hands over the record of the reviews; a destination's arguments won't do.
    accepts: anyone.as((given) =>
      Object(given).section1 ? { data: given as OrgRatingReviewEntity } : undefined,
    ),
    name: 'AllRatingReviewPageRouteName',
  },
  '/WriteReviewBottomSheetPagePath': { ...sheet(720), page: () => import('./write-review-sheet') },
});
