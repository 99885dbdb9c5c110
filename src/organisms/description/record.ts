import * as z from 'zod';
import { opt, text } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { organismHead } from '@/entities/section';

export const OrgDescriptionEntity = z.object({
  ...organismHead,
  /** An HTML fragment. */
  description: opt(text),
  destinationModel: opt(DestinationModel),
});
export type OrgDescriptionEntity = z.output<typeof OrgDescriptionEntity>;
