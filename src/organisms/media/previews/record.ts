import * as z from 'zod/mini';
import { ItemDataCardCover } from '@/entities/cards';
import { opt } from '@/entities/codecs';
import { organismHead } from '@/entities/section';

/** One carousel of preview pictures. */
export const OrgPreviewCardCarouselEntity = z.object({
  ...organismHead,
  items: opt(z.array(ItemDataCardCover)),
});

/** Carousels of preview pictures, one under the other. */
export const OrgPreviewCardEntity = z.object({
  ...organismHead,
  items: opt(z.array(OrgPreviewCardCarouselEntity)),
});
