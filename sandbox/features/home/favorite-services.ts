/*
 * Shows the customer's chosen shortcuts on the home page and registers the screen where they are
 * edited. The block sends a heading and a request, and the tiles come from the endpoint that the
 * request names. The block, the endpoint and the editor agree on one list through the constants
 * below.
 */
import type * as z from 'zod/mini';
import type { OrgQuickActionCarouselV2Entity } from '@/organisms/controls/service-carousel/record';
import { type Block, type Call, endpoint, type Said, screen } from '../../kit/kit';
import { forCustomers } from '../../operator/customer-blocks';
import { icon, page, seeAll } from '../../samples/sample';
import { favoritesCard, favoritesOf } from '../wallet/favorite-services';
import { servicesOf } from '../wallet/services';

const screenName = 'HOME_FAVORITES';
/** The home page has a list of its own, beside the wallet's. */
const STORED_AS = 'HOME_FAVORITES_IDs_KEY';
const SIGNAL = 'REFRESH_HOME_FAVORITES';

const SHORTCUTS: Said = { fr: 'Mes raccourcis', en: 'My shortcuts', ar: 'اختصاراتي' };

/**
 * The tiles and the editor both read the choice here, so they can't drift apart.
 */
const chosenIn = (call: Call) => favoritesOf(call, ['power', 'water', 'bills', 'merchant']);

/**
 * Without a secret code the data is undefined, so no request goes out either. The storage key and
 * the signal must match those of the editor below.
 */
export const homeFavorites: Block = {
  organismName: 'org_quick_action_carousel_v2',
  data: forCustomers(({ customer, say }): z.input<typeof OrgQuickActionCarouselV2Entity> | undefined =>
    customer.secretCode
      ? {
          sectionTitle: { text: say(SHORTCUTS) },
          seeAll: seeAll(say, page('/EditServicesPageDevuPath', screenName), {
            fr: 'Tous les services',
            en: 'All services',
            ar: 'جميع الخدمات',
          }),
          request: {
            selfCall: 'true',
            path: '/home/favourites',
            requestParams: { cachedParamsKey: STORED_AS },
            cachedKey: SIGNAL,
          },
        }
      : undefined,
  ),
};

endpoint('/home/favourites', (call) => {
  // Sends the ids back as they came, so that the page opened next starts from the same selection.
  const body = { screenName, favoriteServicesIds: call.body.favoriteServicesIds };
  const choose = {
    label: call.say({ fr: 'Choisir', en: 'Choose', ar: 'اختيار' }),
    thumbnail: icon('atom_secondaryicon_favorites.svg'),
    destinationModel: page('/EditFavoritePageDevuPath', screenName, { body }),
  };
  // The tile for choosing comes last, so the row has one tile even when nothing is chosen.
  return {
    quickActions: [...chosenIn(call), choose].map((tile) => ({ ...tile, label: { text: tile.label } })),
    seeAllButton: { body },
  };
});

screen(screenName, {
  // The card is spread first, so the fields after it win over its own.
  data: (call) => ({
    ...favoritesCard(call),
    title: call.say({ fr: 'Mes services', en: 'My services', ar: 'خدماتي' }),
    subTitle1: call.say(SHORTCUTS),
    favorites: chosenIn(call),
    services: servicesOf(call),
    keyFavoritesIdsKey: STORED_AS,
    cachedKey: SIGNAL,
    destinationModel: page('/CustomizeFavoritesFilterPageDevuPath', 'FAVORITES_FILTER', {
      body: { editor: screenName },
    }),
  }),
});
