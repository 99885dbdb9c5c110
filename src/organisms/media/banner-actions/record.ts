import * as z from 'zod/mini';
import { CardItemEntity, ItemDataCardCover } from '@/entities/cards';
import { opt } from '@/entities/codecs';
import { RequestOrgEntity } from '@/entities/request-org';
import { organismHead, SeeAll } from '@/entities/section';

export const OrgHorizBannerActionsEntity = z.object({
  ...organismHead,
  /** Its `contentTitle` names the link's icon. */
  seeAll: opt(SeeAll),
  banners: opt(z.array(CardItemEntity)),
  actions: opt(z.array(CardItemEntity)),
  quickActions: opt(z.array(ItemDataCardCover)),
  request: opt(RequestOrgEntity),
});
