import * as z from 'zod/mini';
import { flag, opt, text } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { ItemDataLInformation, ItemSectionCardL } from '@/entities/list-items';
import { emptyState, organismHead, SeeAll } from '@/entities/section';

/** Titled sections of information cards. */
export const OrgCardLInformationPassMix = z.object({
  organismName: opt(text),
  items: opt(z.array(ItemDataLInformation)),
});

/** One section of small information cards. */
export const OrgSectionCardSInfo = z.object({
  ...organismHead,
  ...emptyState,
  destinationModel: opt(DestinationModel),
  animationThumbnail: flag,
  items: opt(z.array(ItemSectionCardL)),
  seeAll: opt(SeeAll),
});
