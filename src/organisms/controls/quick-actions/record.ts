import * as z from 'zod/mini';
import { ActionScreen } from '@/entities/actions';
import { ItemDataCardCover } from '@/entities/cards';
import { opt } from '@/entities/codecs';
import { organismHead, SeeAll } from '@/entities/section';

export const OrgQuickActionsEntity = z.object({
  ...organismHead,
  seeAll: opt(SeeAll),
  quickActions: opt(z.array(ItemDataCardCover)),
  /** Banners above the big tiles. */
  actions: opt(z.array(ItemDataCardCover)),
  /** Reads the tiles afresh. */
  action: opt(ActionScreen),
});
export type OrgQuickActionsEntity = z.output<typeof OrgQuickActionsEntity>;
