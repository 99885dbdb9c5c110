import * as z from 'zod/mini';
import { ItemDataCardCover } from '@/entities/cards';
import { opt, text } from '@/entities/codecs';

/** A row of category chips. */
export const OrgSectionCategoryEntity = z.object({
  sectionTitle: opt(text),
  items: opt(z.array(ItemDataCardCover)),
});
