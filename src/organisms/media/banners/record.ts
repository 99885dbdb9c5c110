import * as z from 'zod/mini';
import { ActionOrganism } from '@/entities/actions';
import { ItemDataCardCover } from '@/entities/cards';
import { opt } from '@/entities/codecs';
import { organismHead } from '@/entities/section';

/** Banners that swipe on their own. */
export const OrgContentBanner = z.object({
  ...organismHead,
  /** Reads the banners afresh. */
  action: opt(ActionOrganism),
  items: opt(z.array(ItemDataCardCover)),
});
