import * as z from 'zod/mini';
import { opt } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { ItemTicket } from '@/entities/list-items';
import { emptyState, organismHead } from '@/entities/section';

/** The tickets that the customer has bought. */
export const OrgListTicketEntity = z.object({
  ...organismHead,
  ...emptyState,
  destinationModel: opt(DestinationModel),
  items: opt(z.array(ItemTicket)),
});
