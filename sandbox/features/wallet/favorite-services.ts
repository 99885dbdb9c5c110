/*
 * Serves the customer's favourite services as a block for a page, as an endpoint that renews it,
 * and in the editor with its category filter. The server stores no choice: each request brings the
 * chosen ids in its body, and favoritesOf turns them into services for all of these.
 */
import type * as z from 'zod/mini';
import type { ItemDataCardFavorites } from '@/entities/favourites';
import type { OrgFilterCategoryMultiChoice } from '@/organisms/controls/filters/record';
import { type Block, type Call, endpoint, type Said, screen } from '../../kit/kit';
import { page, seeAll } from '../../samples/sample';
import { CATEGORIES, servicesOf } from './services';

export const FAVORITES: Said = {
  fr: 'Mes favoris',
  en: 'My favorites',
  ar: 'مفضلتي',
};

/**
 * Links, the editor's registration and the filter's way back share this name, so they can't drift
 * apart.
 */
const screenName = 'EDIT_FAVORITES';

/** The choice is kept on the phone, which sends it along. Until there is one, these stand in. */
export function favoritesOf(call: Call, standIns = ['transfer', 'merchant', 'top-up', 'power']) {
  const { favoriteServicesIds: chosen } = call.body;
  const ids = Array.isArray(chosen) && chosen.length ? chosen : standIns;
  const services = servicesOf(call);
  // The order of the ids is kept. An id that matches no service drops out, and one sent twice
  // appears twice.
  return ids.flatMap((id) => services.find((service) => service.id === id) ?? []);
}

export const editLink = ({ say }: Call) =>
  seeAll(say, page('/EditFavoritePagePath', screenName), { fr: 'Modifier', en: 'Edit', ar: 'تعديل' });

/** Has the editor begin with the choice that was sent. */
export const editButton = ({ body: { favoriteServicesIds } }: Call) => ({
  body: { screenName, favoriteServicesIds },
});

export const favoriteServices: Block = {
  organismName: 'org_quick_action_carousel',
  sectionTitle: FAVORITES,
  // The action names the endpoint below, which builds its items with favoritesOf as well, so both
  // show the same choice.
  data: (call) => ({
    quickActions: favoritesOf(call),
    seeAll: editLink(call),
    action: { path: '/organisms/favourite-services', body: {} },
  }),
};

endpoint('/organisms/favourite-services', (call) => ({
  items: favoritesOf(call),
  seeAllButton: editButton(call),
}));

/**
 * The range is passed on for the editor to use; favoritesOf doesn't enforce it. A category without
 * services still gets its entry, with an empty list.
 */
export const favoritesCard = (call: Call): z.input<typeof ItemDataCardFavorites> => ({
  title: call.say({ fr: 'Modifier mes favoris', en: 'Edit my favorites', ar: 'تعديل مفضلتي' }),
  subTitle1: call.say(FAVORITES),
  subTitle2: call.say({ fr: 'Tous les services', en: 'All services', ar: 'جميع الخدمات' }),
  range: { min: '3', max: '6' },
  favorites: favoritesOf(call),
  structures: Object.entries(CATEGORIES).map(([id, name]) => ({
    id,
    categoryName: call.say(name),
    services: servicesOf(call).filter(({ categoryId }) => categoryId === id),
  })),
  destinationModel: page('/CustomizeFavoritesFilterPagePath', 'FAVORITES_FILTER', {
    body: { filterValues: [] },
  }),
});

screen(screenName, { data: favoritesCard });

screen('FAVORITES_FILTER', {
  // Another screen can use this filter by sending its own name as editor. Both ways out lead
  // there: one carries the sent filterValues along, the other an empty list.
  data: ({ say, body: { filterValues = [], editor = screenName } }) => {
    const filter: z.input<typeof OrgFilterCategoryMultiChoice> = {
      title: say({ fr: 'Catégories', en: 'Categories', ar: 'الفئات' }),
      items: Object.entries(CATEGORIES).map(([id, name]) => ({ id, label: say(name) })),
      destinationShow: { screenName: String(editor), body: { filterValues } },
      destinationClear: { screenName: String(editor), body: { filterValues: [] } },
    };
    return { organisms: { org1: { organismName: 'org_filter_category_multiple_choice', ...filter } } };
  },
});
