import type * as z from 'zod/mini';
import type { ActionResponse } from '@/entities/actions';
import { type Customer, endpoint, type Said, slice } from '../../kit/kit';
import { type Card, icon, type Say } from '../../samples/sample';
import { allItems, type Item, itemAmong } from './catalogue';

const favouriteIds = slice(() => new Set<string>());

/** In the order in which they were added. */
export const favouritesOf = (customer: Customer): Item[] =>
  [...favouriteIds(customer)].flatMap((id) => allItems().find((item) => item.id === id) ?? []);

const ADD: Said = { fr: 'Ajouter aux favoris', en: 'Add to favorites', ar: 'إضافة إلى المفضلة' };
const REMOVE: Said = { fr: 'Retirer des favoris', en: 'Remove from favorites', ar: 'إزالة من المفضلة' };
const ADDED: Said = { fr: 'Ajouté à vos favoris', en: 'Added to favorites', ar: 'أُضيف إلى المفضلة' };
const REMOVED: Said = { fr: 'Retiré de vos favoris', en: 'Removed from favorites', ar: 'أُزيل من المفضلة' };

/** The row of a sheet of actions that adds the item, or takes it away. */
export function favouriteAction(say: Say, customer: Customer, { id }: Item): Card {
  const isFavourite = favouriteIds(customer).has(id);
  return {
    label: say(isFavourite ? REMOVE : ADD),
    thumbnail: icon('atom_secondaryicon_favorites.svg'),
    action: {
      path: '/favorites',
      body: { actionName: isFavourite ? 'REMOVE_FAVORITE' : 'ADD_FAVORITE', itemId: id },
    },
  };
}

endpoint('/favorites', (call): z.input<typeof ActionResponse> => {
  const { id } = itemAmong(allItems(), call);
  const isAdded = call.body.actionName === 'ADD_FAVORITE';
  favouriteIds(call.customer)[isAdded ? 'add' : 'delete'](id);
  return {
    successful: 'true',
    message: call.say(isAdded ? ADDED : REMOVED),
    refreshScreen: 'MY_FAVORITES',
    destination: { routeName: '/back' },
  };
});
