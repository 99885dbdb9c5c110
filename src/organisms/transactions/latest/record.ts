import * as z from 'zod/mini';
import { CardItemEntity } from '@/entities/cards';
import { opt, optOr } from '@/entities/codecs';
import { RequestOrgEntity } from '@/entities/request-org';
import { organismHead, SeeAll } from '@/entities/section';

export const OrgListCardLHistoryEntity = z.object({
  ...organismHead,
  items: opt(z.array(CardItemEntity)),
  seeAll: opt(SeeAll),
  request: opt(RequestOrgEntity),
});

/** The answer to its request. */
export const LatestTransactions = z.pipe(
  z.object({ grouppedSubItems: optOr(z.array(CardItemEntity), []) }),
  z.transform(({ grouppedSubItems }) => ({ items: grouppedSubItems })),
);
