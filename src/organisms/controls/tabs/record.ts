import * as z from 'zod/mini';
import { flag, opt, text } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { Thumbnail } from '@/entities/thumbnail';

export const OrgTabBarChipItem = z.object({
  selected: flag,
  label: opt(text),
  /** The page shown under the chip. */
  destinationModel: opt(DestinationModel),
  thumbnail: opt(Thumbnail),
});
export type OrgTabBarChipItem = z.output<typeof OrgTabBarChipItem>;

export const OrgTabBarChipEntity = z.object({
  organismName: opt(text),
  items: opt(z.array(OrgTabBarChipItem)),
});
