import * as z from 'zod/mini';
import { lenientEnum, opt, renamed, text } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { emptyState, organismHead } from '@/entities/section';
import { Thumbnail } from '@/entities/thumbnail';

export const CardStatus = lenientEnum(['PENDING', 'RESOLVED', 'IN_PROGRESS', 'ACCEPTED', 'EXPIRED', ''], '');
export type CardStatus = z.output<typeof CardStatus>;

/** A claim. */
export const ItemDetailsLCollapse = renamed(
  z.object({
    thumbnail: opt(Thumbnail),
    /** The claim's number. */
    overLine: opt(text),
    title: opt(text),
    status: opt(CardStatus),
    /** The claim's date. */
    subTitle1: opt(text),
    subTitle2: opt(text),
    description: opt(text),
  }),
  { status: 'tag' },
);
export type ItemDetailsLCollapse = z.output<typeof ItemDetailsLCollapse>;

export const OrgDetailsLListCollapseEntity = z.object({
  ...organismHead,
  ...emptyState,
  destination: opt(DestinationModel),
  items: opt(z.array(ItemDetailsLCollapse)),
});
