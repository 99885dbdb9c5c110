import * as z from 'zod/mini';
import { ItemButton } from '@/entities/buttons';
import { ItemDataCardCover } from '@/entities/cards';
import { opt, text } from '@/entities/codecs';

export const OrgCardVoucher = z.object({
  sectionTitle: opt(text),
  items: opt(z.array(ItemDataCardCover)),
  button: opt(ItemButton),
});
