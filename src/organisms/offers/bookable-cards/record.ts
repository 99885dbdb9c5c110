import * as z from 'zod/mini';
import { Action } from '@/entities/buttons';
import { ItemDataCardCover } from '@/entities/cards';
import { opt, text } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { emptyState, organismHead, SeeAll } from '@/entities/section';

/** A carousel whose header leads to `destination`. */
export const OrgCardCoverDestination = z.object({
  ...organismHead,
  ...emptyState,
  seeAll: opt(SeeAll),
  tag: opt(text),
  status: opt(text),
  action: opt(Action),
  destination: opt(DestinationModel),
  items: opt(z.array(ItemDataCardCover)),
});
