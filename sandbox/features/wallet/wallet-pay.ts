/*
 * Builds the WALLET_PAY screen and answers its search and its request for favourites. The
 * services, already in the customer's language, are grouped by category into carousels with
 * matching tags. The screen and the search share that grouping, so results have the same shape as
 * the full page but without the favourites.
 */
import type * as z from 'zod/mini';
import { searchable } from '@/core/typed-text';
import type { DataScreenWalletPayEntity } from '@/features/wallet/wallet-pay';
import type { OrgQuickActionCarouselV2Entity } from '@/organisms/controls/service-carousel/record';
import { type Call, endpoint, screen } from '../../kit/kit';
import { editButton, editLink, FAVORITES, favoritesOf } from './favorite-services';
import { CATEGORIES, servicesOf } from './services';

type Services = ReturnType<typeof servicesOf>;
type Page = z.input<typeof DataScreenWalletPayEntity>;

/**
 * Here a tile's label is an object with a text, whereas servicesOf gives a plain string.
 */
const tilesOf = (services: Services) =>
  services.map((service) => ({ ...service, label: { text: service.label } }));

const carousel = (title: string, services: Services): z.input<typeof OrgQuickActionCarouselV2Entity> => ({
  organismName: 'org_quick_action_carousel_v2',
  sectionTitle: { text: title },
  quickActions: tilesOf(services),
});

/** A carousel and a tag for each category that has any of the services. */
function byCategory({ say }: Call, services: Services): Page {
  const categories = Object.entries(CATEGORIES)
    .map(([tag, name]) => ({
      tag,
      text: say(name),
      own: services.filter(({ categoryId }) => categoryId === tag),
    }))
    .filter(({ own }) => own.length);
  // With no match the tag 'ALL' would stand alone, so nothing is returned. The screen can still
  // spread the missing organisms, as spreading undefined adds nothing.
  if (!categories.length) return {};
  // Stands only in the list of tags. No carousel carries 'ALL' among its properties, just the tag
  // of its own category.
  const all = { tag: 'ALL', text: say({ fr: 'Tout', en: 'All', ar: 'الكل' }) };
  return {
    listTags: [all, ...categories].map(({ tag, text }) => ({ tag, label: { text } })),
    organisms: Object.fromEntries(
      categories.map(({ tag, text, own }) => [tag, { ...carousel(text, own), properties: { tag: [tag] } }]),
    ),
  };
}

screen('WALLET_PAY', {
  data: (call): Page => {
    const { listTags, organisms } = byCategory(call, servicesOf(call));
    // The favourites come with the screen, and the request names the endpoint below, which gives
    // the tiles anew. Both use tilesOf, so their form stays the same.
    const favorites = {
      ...carousel(call.say(FAVORITES), favoritesOf(call)),
      seeAll: editLink(call),
      request: {
        selfCall: 'true',
        path: '/wallet-pay/favourites',
        cachedParamsKey: 'LIST_FAVORITES_IDs_KEY',
      },
    };
    return {
      listTags,
      requestSearch: { path: '/wallet-pay/search', requestParams: { searchValue: '' } },
      organisms: { favorites, ...organisms },
    };
  },
});

endpoint('/wallet-pay/favourites', (call) => ({
  quickActions: tilesOf(favoritesOf(call)),
  seeAllButton: editButton(call),
}));

const folded = (text: unknown) => searchable(String(text).trim());

// Label and typed text are folded alike before they are compared, and a match may stand anywhere
// in the label. In English, "card" finds only "Gift cards", so the answer has the tags ALL and
// shops and one carousel.
endpoint('/wallet-pay/search', (call) =>
  byCategory(
    call,
    servicesOf(call).filter(({ label }) => folded(label).includes(folded(call.body.searchValue))),
  ),
);
