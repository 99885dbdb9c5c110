import * as z from 'zod/mini';
import { ItemDataCardCover } from '@/entities/cards';
import { flag, opt } from '@/entities/codecs';
import { ItemMyTransaction } from '@/entities/list-items';
import { organismHead } from '@/entities/section';

const section = <Item extends z.ZodMiniType>(item: Item) =>
  opt(z.object({ ...organismHead, checkEmpty: flag, isEmpty: flag, items: opt(z.array(item)) }));

/** Five lists, each shown by a block of its own that reads its section as it is. */
export const OrgCatalogOverview = z.object({
  ...organismHead,
  section1: section(ItemDataCardCover),
  section2: section(ItemDataCardCover),
  section3: section(ItemDataCardCover),
  /** Documents. */
  section4: section(ItemMyTransaction),
  section5: section(ItemDataCardCover),
});
