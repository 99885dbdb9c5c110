import * as z from 'zod/mini';
import { opt, text } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { ItemFilterHistory, ItemHistory } from '@/entities/list-items';
import { emptyState, organismHead } from '@/entities/section';

/** A history with a filter. */
export const OrgHistoryList = z.object({
  ...organismHead,
  ...emptyState,
  lastUpdate: opt(text),
  filterItems: opt(z.array(ItemFilterHistory)),
  destinationModel: opt(DestinationModel),
  items: opt(z.array(ItemHistory)),
});
export type OrgHistoryList = z.output<typeof OrgHistoryList>;
