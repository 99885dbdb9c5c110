import * as z from 'zod/mini';
import { Action } from '@/entities/buttons';
import { opt, text } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { organismHead } from '@/entities/section';

export const OrgDescriptionEntity = z.object({
  ...organismHead,
  /** HTML as the template escaped it: decoded once before it is shown. */
  description: opt(text),
  destinationModel: opt(DestinationModel),
});

export const OrgDescriptionWithLabelEntity = z.object({
  organismName: opt(text),
  /** HTML as the template escaped it: decoded once before it is shown. */
  description: opt(text),
  /** The icon and label below. */
  button: opt(Action),
});
