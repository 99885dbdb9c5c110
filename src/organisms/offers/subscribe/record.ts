import * as z from 'zod/mini';
import { opt, text } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { Price } from '@/entities/price';

/** One button, with a price below it. */
export const OrgSubscribeNowEntity = z.object({
  price: opt(Price),
  label: opt(text),
  destinationModel: opt(DestinationModel),
});
