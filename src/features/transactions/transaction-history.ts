import * as z from 'zod/mini';
import { post } from '@/api/post';
import { isBlank, plainText } from '@/core/text';
import { PagedList } from '@/engine/paged-list';
import { CardItemEntity } from '@/entities/cards';
import { type JsonMap, opt, text } from '@/entities/codecs';
import { RequestOrgEntity } from '@/entities/request-org';

/** What the server says of the history when it leads there. */
const TransactionScreenEntity = z.object({
  requestHistoryTransaction: opt(RequestOrgEntity),
  /** The secret code, where the way here asked for it. */
  em: opt(text),
  secret: opt(text),
});
type TransactionScreenEntity = z.output<typeof TransactionScreenEntity>;

const HistoryAnswer = z.object({
  organisms: z.object({ org1: z.object({ grouppedSubItems: z.array(CardItemEntity) }) }),
});

const PAGE_SIZE = 20;

/** All that ever moved the customer's money, the newest first. */
export function transactionHistory(body: JsonMap = {}): PagedList<CardItemEntity> {
  const asked: TransactionScreenEntity = TransactionScreenEntity.safeParse(body).data ?? {};
  const { requestHistoryTransaction: request = {}, em, secret } = asked;
  const code = isBlank(em) || isBlank(secret) ? {} : { em, secret };
  const params = { ...request.requestParams, skip: String(PAGE_SIZE), ...code };
  return new PagedList({
    read: async ({ page }) => {
      const answer = await post(HistoryAnswer, plainText(request.path), { ...params, page: String(page) });
      return answer.map(({ organisms }) => organisms.org1.grouppedSubItems);
    },
    isLast: (rows) => rows.length < PAGE_SIZE,
  });
}
