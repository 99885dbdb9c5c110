import * as z from 'zod';
import { ItemDataCardCover } from '@/entities/cards';
import { opt } from '@/entities/codecs';
import { organismHead } from '@/entities/section';

/** One carousel of preview pictures. */
export const OrgPreviewCardCarouselEntity = z.object({
  ...organismHead,
  items: opt(z.array(ItemDataCardCover)),
});
export type OrgPreviewCardCarouselEntity = z.output<typeof OrgPreviewCardCarouselEntity>;
