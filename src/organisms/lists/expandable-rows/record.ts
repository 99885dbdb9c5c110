import * as z from 'zod/mini';
import { opt, text } from '@/entities/codecs';
import { ItemListExpandable } from '@/entities/list-items';
import { organismHead, SeeAll } from '@/entities/section';

export const OrgCardLExpandable = z.object({
  ...organismHead,
  seeAll: opt(SeeAll),
  label: opt(text),
  items: opt(z.array(ItemListExpandable)),
  contentTitle: opt(text),
});
