import * as z from 'zod/mini';
import { opt } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { ItemMyTransaction } from '@/entities/list-items';
import { emptyState, organismHead } from '@/entities/section';

/** Rows like those of transactions: purchases, services, documents, tickets too. */
export const OrgDetailsLListEntity = z.object({
  ...organismHead,
  ...emptyState,
  destinationModel: opt(DestinationModel),
  items: opt(z.array(ItemMyTransaction)),
});
