import * as z from 'zod/mini';
import { opt, text } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { RequestOrgEntity } from '@/entities/request-org';
import { SeeAll } from '@/entities/section';
import { TextEntity } from '@/entities/text-entity';
import { Thumbnail } from '@/entities/thumbnail';

export const QuickActionEntity = z.object({
  thumbnail: opt(Thumbnail),
  label: opt(TextEntity),
  destinationModel: opt(DestinationModel),
});
export type QuickActionEntity = z.output<typeof QuickActionEntity>;

export const OrgQuickActionCarouselV2Entity = z.object({
  organismName: opt(text),
  sectionTitle: opt(TextEntity),
  seeAll: opt(SeeAll),
  quickActions: opt(z.array(QuickActionEntity)),
  request: opt(RequestOrgEntity),
  properties: opt(
    z.object({
      /** "square", or absent for plain tiles. */
      typeQuickAction: opt(text),
      /** The tags under which the wallet-pay page shows it. */
      tag: opt(z.array(z.unknown())),
    }),
  ),
});
export type OrgQuickActionCarouselV2Entity = z.output<typeof OrgQuickActionCarouselV2Entity>;
