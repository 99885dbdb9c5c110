import * as z from 'zod/mini';
import { Action } from '@/entities/buttons';
import { ItemDataCardCover } from '@/entities/cards';
import { flag, opt, text } from '@/entities/codecs';
import { Thumbnail } from '@/entities/thumbnail';

/** The header of a details page; `items` make it a carousel of banners. */
export const OrgDetailsCard = z.object({
  organismName: opt(text),
  title: opt(text),
  subTitle: opt(text),
  cover: opt(Thumbnail),
  thumbnail: opt(Thumbnail),
  actions: opt(z.array(Action)),
  items: opt(z.array(ItemDataCardCover)),
  isEmpty: flag,
});
export type OrgDetailsCard = z.output<typeof OrgDetailsCard>;
