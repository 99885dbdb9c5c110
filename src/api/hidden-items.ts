import { HiddenItem, isHidden } from '@/entities/hidden-item';
import { perNumberList } from './per-number-list';

const items = perNumberList('HIDDEN_ITEMS_KEY', 'msisdn', HiddenItem);

/** What the customer hid in a block and still wants hidden. */
export const getHiddenItemsList = (itemName: string): HiddenItem[] =>
  items.entries().filter((item) => item.itemName === itemName && isHidden(item));

/** Hides an item until its moment, and forgets those whose moment has passed. */
export const hideItem = (hidden: HiddenItem): Promise<boolean> =>
  items.change((own) => [
    ...own.filter(
      (item) => isHidden(item) && !(item.itemId === hidden.itemId && item.itemName === hidden.itemName),
    ),
    hidden,
  ]);
