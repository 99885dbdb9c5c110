import * as z from 'zod';
import { flag, opt } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { ItemSectionCardL } from '@/entities/list-items';
import { emptyState, organismHead, SeeAll } from '@/entities/section';

/** One section of small information cards. */
export const OrgSectionCardSInfo = z.object({
  ...organismHead,
  ...emptyState,
  destinationModel: opt(DestinationModel),
  animationThumbnail: flag,
  items: opt(z.array(ItemSectionCardL)),
  seeAll: opt(SeeAll),
});
export type OrgSectionCardSInfo = z.output<typeof OrgSectionCardSInfo>;
