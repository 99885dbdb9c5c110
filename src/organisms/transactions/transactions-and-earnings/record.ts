import * as z from 'zod/mini';
import { flag, opt } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { ItemTransactionEntity } from '@/entities/list-items';
import { emptyState, organismHead, SeeAll, TagFilter } from '@/entities/section';

/** Transactions or earnings, by date. */
export const OrgDetailsLTransactionListEntity = z.object({
  ...organismHead,
  ...emptyState,
  destination: opt(DestinationModel),
  transactions: opt(z.array(ItemTransactionEntity)),
  tags: opt(z.array(TagFilter)),
  /** The heading stays above the empty state, so that the filter can be changed. */
  isFiltered: flag,
  seeAll: opt(SeeAll),
});
