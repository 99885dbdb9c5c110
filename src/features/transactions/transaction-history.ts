import * as z from 'zod/mini';
import { post } from '@/api/post';
import { Cubit } from '@/core/cubit';
import type { AppException } from '@/core/failures';
import { isBlank, plainText } from '@/core/text';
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

interface State {
  /** The newest first, as far as they have been asked for. */
  transactions: CardItemEntity[];
  isEndReached: boolean;
  /** Why the last request brought nothing. */
  failure?: AppException;
}

/** All that ever moved the customer's money, a page at a time. */
export class TransactionHistory extends Cubit<State> {
  readonly #path: string;
  readonly #params: JsonMap;
  #page = 0;
  #isLoading = false;

  constructor(body: JsonMap = {}) {
    super({ transactions: [], isEndReached: false });
    const asked: TransactionScreenEntity = TransactionScreenEntity.safeParse(body).data ?? {};
    const { requestHistoryTransaction: request = {}, em, secret } = asked;
    const code = isBlank(em) || isBlank(secret) ? {} : { em, secret };
    this.#path = plainText(request.path);
    this.#params = { ...request.requestParams, skip: String(PAGE_SIZE), ...code };
  }

  loadMore = async (): Promise<void> => {
    const { transactions, isEndReached } = this.state;
    if (this.#isLoading || isEndReached) return;
    this.#isLoading = true;
    this.emit({ failure: undefined });
    const answer = await post(HistoryAnswer, this.#path, { ...this.#params, page: String(this.#page) });
    this.#isLoading = false;
    if (answer.isErr()) return this.emit({ failure: answer.error });
    const { grouppedSubItems: rows } = answer.value.organisms.org1;
    this.#page += 1;
    this.emit({ transactions: [...transactions, ...rows], isEndReached: rows.length < PAGE_SIZE });
  };
}
