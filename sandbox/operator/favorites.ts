import { type SignedIn, screen } from '../kit/kit';
import { type Card, icon } from '../samples/sample';
import { forCustomers } from './customer-blocks';

const kinds = new Map<unknown, ((call: SignedIn) => Card[])[]>();

/** Tells the page of favourites what a customer has of one kind. Several features may add to the same. */
export function favorites(
  filterType: 'VENDOR' | 'SERVICE' | 'EVENT',
  items: (call: SignedIn) => Card[],
): void {
  kinds.set(filterType, [...(kinds.get(filterType) ?? []), items]);
}

const favoritesOf = (call: SignedIn): Card[] =>
  kinds.get(call.body.filterType)?.flatMap((itemsOf) => itemsOf(call)) ?? [];

screen('MY_FAVORITES', {
  blocks: {
    list: {
      organismName: 'org_card_description_single_title',
      data: forCustomers((call) => {
        const items = favoritesOf(call);
        return items.length ? { items } : undefined;
      }),
    },
    none: {
      // Named by its data only, so that it takes no room while the list is awaited.
      organismName: '',
      data: forCustomers((call) => {
        if (favoritesOf(call).length) return undefined;
        return {
          organismName: 'org_empty',
          title: call.say({ fr: 'Aucun favori', en: 'No favorites yet', ar: 'لا توجد مفضلات بعد' }),
          message: call.say({
            fr: 'Ajoutez-en depuis les options d’une page de la marketplace.',
            en: 'Add some from the options of a page in the marketplace.',
            ar: 'أضف ما يعجبك من خيارات أي صفحة في السوق.',
          }),
          thumbnail: icon('org_illustration_empty_space.svg'),
          destinationModel: {
            title: call.say({ fr: 'Voir la marketplace', en: 'See the marketplace', ar: 'عرض السوق' }),
            index: '3',
            popUntilRoot: 'true',
          },
        };
      }),
    },
  },
});
