import * as z from 'zod/mini';
import { post } from '@/api/post';
import { Cubit } from '@/core/cubit';
import { isBlank } from '@/core/text';
import { PagedList } from '@/engine/paged-list';
import { CardItemEntity } from '@/entities/cards';
import { type JsonMap, opt, rows, text, vitalOr } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { RequestOrgEntity } from '@/entities/request-org';

/** What the server says of the history when it leads there. */
const TransactionScreenEntity = z.object({
  requestHistoryTransaction: opt(RequestOrgEntity),
  requestSearchTransaction: opt(RequestOrgEntity),
  /** The secret code, where the way here asked for it. */
  em: opt(text),
  secret: opt(text),
});
type TransactionScreenEntity = z.output<typeof TransactionScreenEntity>;

const HistoryAnswer = z.object({
  organisms: z.object({
    org1: z.object({
      grouppedSubItems: vitalOr(rows(CardItemEntity), []),
      destinationModel: opt(DestinationModel),
    }),
  }),
});
/** A search that finds nothing may come without a list. */
const SearchAnswer = z.object({
  organisms: opt(z.object({ org1: opt(z.object({ grouppedSubItems: opt(z.array(CardItemEntity)) })) })),
});

const PAGE_SIZE = 20;
const isLast = ({ length }: readonly unknown[]) => length < PAGE_SIZE;

interface State {
  /** The values of the filter in force. */
  filterBody?: JsonMap;
  /** Leads to the filter. */
  destinationModelFilter?: DestinationModel;
}

/** All that ever moved the customer's money, the newest first. */
export class TransactionHistory extends Cubit<State> {
  readonly #asked: TransactionScreenEntity;

  readonly transactions = new PagedList<CardItemEntity>({
    read: async ({ page }) => {
      const { filterBody } = this.state;
      const { path = '' } = this.#asked.requestHistoryTransaction ?? {};
      const answer = await post(HistoryAnswer, path, { ...this.#request(page), ...filterBody });
      return answer.map(({ organisms: { org1 } }) => {
        if (!filterBody && org1.destinationModel)
          this.emit({ destinationModelFilter: org1.destinationModel });
        return org1.grouppedSubItems;
      });
    },
    isLast,
  });

  constructor(body: JsonMap = {}) {
    super({});
    this.#asked = TransactionScreenEntity.safeParse(body).data ?? {};
  }

  /** A list of its own for each keyword: neither its pages nor its late answers touch another. */
  search(filterValue: string): PagedList<CardItemEntity> {
    const { path = '' } = this.#asked.requestSearchTransaction ?? {};
    return new PagedList<CardItemEntity>({
      read: async ({ page }) =>
        (await post(SearchAnswer, path, { ...this.#request(page), filterValue })).map(
          ({ organisms }) => organisms?.org1?.grouppedSubItems ?? [],
        ),
      isLast,
    });
  }

  applyFilter(filterBody: JsonMap = {}): Promise<void> {
    this.emit({ filterBody });
    return this.transactions.restart();
  }

  /** Its body tells the filter what is chosen now. */
  get filterDestination(): DestinationModel | undefined {
    const { filterBody, destinationModelFilter: destination } = this.state;
    if (!(destination && filterBody)) return destination;
    const {
      filterValueMultiple = {},
      startDate = null,
      endDate = null,
    } = { ...this.#request(0), ...filterBody };
    return { ...destination, body: { ...destination.body, filterValueMultiple, startDate, endDate } };
  }

  #request(page: number): JsonMap {
    const { requestHistoryTransaction: request, em, secret } = this.#asked;
    const code = isBlank(em) || isBlank(secret) ? {} : { em, secret };
    return { ...request?.requestParams, page: String(page), skip: String(PAGE_SIZE), ...code };
  }

  override close(): void {
    this.transactions.close();
    super.close();
  }
}
