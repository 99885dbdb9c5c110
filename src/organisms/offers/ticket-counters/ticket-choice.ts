import { parseStringToDouble, toPrecision } from '@/core/amounts';
import { isBlank } from '@/core/text';
import type { ItemDataCardCoverMax } from '@/entities/cards';
import type { JsonMap } from '@/entities/codecs';

/** How many of each kind, by its id, in the order in which the customer has chosen them. */
export type TicketChoice = ReadonlyMap<string, number>;

export function choose(choice: TicketChoice, id: string, count: number): TicketChoice {
  const next = new Map(choice);
  if (count > 0) next.set(id, count);
  else next.delete(id);
  return next;
}

/** How many the server says; nothing where it doesn't. */
export const countIn = (text: string | undefined): number | undefined =>
  isBlank(text) || !/\d/.test(text) ? undefined : Math.floor(parseStringToDouble(text));

/** As many as there are left, and as one customer may take. What the server doesn't say is no limit. */
export const mostOf = ({ ticketQuantity, nbMaxByUser }: ItemDataCardCoverMax) =>
  Math.min(countIn(ticketQuantity) ?? Infinity, countIn(nbMaxByUser) ?? Infinity);

export const isOnSale = ({ tag, ticketQuantity }: ItemDataCardCoverMax): boolean =>
  tag === 'ONSALE' && (countIn(ticketQuantity) ?? 1) > 0;

/** What can still be had of it: tickets are sold to others while the customer pays. */
export const stillOnSale = (choice: TicketChoice, items: ItemDataCardCoverMax[]): TicketChoice =>
  items
    .filter((item) => !isOnSale(item) || (choice.get(item.id ?? '') ?? 0) > mostOf(item))
    .reduce((left, item) => choose(left, item.id ?? '', isOnSale(item) ? mostOf(item) : 0), choice);

export const totalOf = (choice: TicketChoice, items: ItemDataCardCoverMax[]): number =>
  toPrecision(
    items.reduce(
      (sum, { id = '', price }) => sum + (choice.get(id) ?? 0) * parseStringToDouble(price?.value),
      0,
    ),
  );

/** What the next page is asked with. */
export const orderOf = (choice: TicketChoice, body: JsonMap = {}): JsonMap => ({
  ...body,
  tickets: [...choice].map(([ticketId, nbr]) => ({ ticketId, nbr })),
});
