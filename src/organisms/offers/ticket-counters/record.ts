import * as z from 'zod/mini';
import { Action } from '@/entities/buttons';
import { ItemDataCardCoverMax } from '@/entities/cards';
import { opt } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { Price } from '@/entities/price';
import { emptyState, organismHead, SeeAll } from '@/entities/section';

/** The kinds of tickets of an event, each with a counter. */
export const OrgCardCoverPrice = z.object({
  ...organismHead,
  ...emptyState,
  seeAll: opt(SeeAll),
  action: opt(Action),
  items: opt(z.array(ItemDataCardCoverMax)),
  /** Its currency is the total's. */
  price: opt(Price),
  destinationModel: opt(DestinationModel),
});
