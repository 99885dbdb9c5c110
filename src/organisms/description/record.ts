import * as z from 'zod';
import { Action } from '@/entities/buttons';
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

export const OrgDescriptionWithLabelEntity = z.object({
  organismName: opt(text),
  /** An HTML fragment. */
  description: opt(text),
  /** The icon and label below. */
  button: opt(Action),
});
export type OrgDescriptionWithLabelEntity = z.output<typeof OrgDescriptionWithLabelEntity>;
