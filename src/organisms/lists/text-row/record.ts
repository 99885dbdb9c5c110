import * as z from 'zod/mini';
import { opt, text } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { Thumbnail } from '@/entities/thumbnail';

/** A text, alone or with a button or a tag. */
export const OrgContentTextLEntity = z.object({
  organismName: opt(text),
  buttonDestination: opt(DestinationModel),
  /** Where the text leads. */
  detailsDestination: opt(DestinationModel),
  title: opt(text),
  subTitle: opt(text),
  thumbnail: opt(Thumbnail),
  labelButton: opt(text),
  tag: opt(text),
});
