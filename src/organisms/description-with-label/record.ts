import * as z from 'zod';
import { Action } from '@/entities/buttons';
import { opt, text } from '@/entities/codecs';

export const OrgDescriptionWithLabelEntity = z.object({
  organismName: opt(text),
  /** An HTML fragment. */
  description: opt(text),
  /** The icon and label below. */
  button: opt(Action),
});
export type OrgDescriptionWithLabelEntity = z.output<typeof OrgDescriptionWithLabelEntity>;
