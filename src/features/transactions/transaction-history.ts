import { dequal } from 'dequal/lite';
import { err, ok } from 'neverthrow';
import * as z from 'zod/mini';
import { post } from '@/api/post';
import { contacts } from '@/app-state/contacts';
import { Cubit } from '@/core/cubit';
import { isWrittenNumber, nationalNumberOf, searchedDigits } from '@/core/phone-numbers';
import { isBlank } from '@/core/text';
import { PagedList } from '@/engine/paged-list';
import { CardItemEntity } from '@/entities/cards';
import { type JsonMap, opt, text, vitalOr } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { RequestOrgEntity } from '@/entities/request-org';
import { searchContacts } from '@/templates/contact-picker/contact-search';

/** What the server says of the history when it leads there. */
const TransactionScreenEntity = z.object({
  requestHistoryTransaction: opt(RequestOrgEntity),
  requestSearchTransaction: opt(RequestOrgEntity),
  /** The secret code, where the way here asked for it. */
  em: opt(text),
  secret: opt(text),
});
type TransactionScreenEntity = z.output<typeof TransactionScreenEntity>;

/** One that can't be read, or is listed already, leaves its place empty: by their number, rows show whether more follow. */
export type Row = CardItemEntity | undefined;
const Rows = z.array(opt(CardItemEntity));

const HistoryAnswer = z.object({
  organisms: z.object({
    org1: z.object({
      grouppedSubItems: vitalOr(Rows, []),
      destinationModel: opt(DestinationModel),
    }),
  }),
});
/** A search that finds nothing may come without a list. */
const SearchAnswer = z.object({
  organisms: opt(z.object({ org1: opt(z.object({ grouppedSubItems: opt(Rows) })) })),
});

const PAGE_SIZE = 20;
const isLast = ({ length }: readonly unknown[]) => length < PAGE_SIZE;

/** Money that came in meanwhile has pushed rows on to the next page. Only those with details can be told from others. */
const withoutRepeated = (rows: Row[], before: readonly Row[]): Row[] =>
  rows.map((row) => (row?.destinationModel && before.some((one) => dequal(one, row)) ? undefined : row));

/** The server knows people by their numbers, not by the customer's names for them. */
async function filterValuesOf(keyword: string): Promise<string[]> {
  const isNumber = isWrittenNumber(keyword);
  const people = isNumber ? [] : searchContacts(contacts.state.listContact, keyword);
  const numbers = isNumber ? [keyword] : people.flatMap(({ phone }) => phone);
  const asAtHome = numbers.map((number) => nationalNumberOf(number).catch(() => searchedDigits(number)));
  return [...new Set([...(isNumber ? [] : [keyword]), ...(await Promise.all(asAtHome))])];
}

interface State {
  /** The values of the filter in force. */
  filterBody?: JsonMap;
  /** Leads to the filter. */
  destinationModelFilter?: DestinationModel;
}

/** All that ever moved the customer's money, the newest first. */
export class TransactionHistory extends Cubit<State> {
  readonly #asked: TransactionScreenEntity;

  readonly transactions = new PagedList<Row>({
    read: async ({ page, before }) => {
      const { filterBody } = this.state;
      const { path = '' } = this.#asked.requestHistoryTransaction ?? {};
      const answer = await post(HistoryAnswer, path, { ...this.#request(page), ...filterBody });
      return answer.map(({ organisms: { org1 } }) => {
        if (!filterBody && org1.destinationModel)
          this.emit({ destinationModelFilter: org1.destinationModel });
        return withoutRepeated(org1.grouppedSubItems, before.slice(-PAGE_SIZE));
      });
    },
    isLast,
  });

  constructor(body: JsonMap = {}) {
    super({});
    this.#asked = TransactionScreenEntity.safeParse(body).data ?? {};
  }

  /** A list of its own for each keyword: neither its pages nor its late answers touch another. */
  search(keyword: string): PagedList<Row> {
    const { path = '' } = this.#asked.requestSearchTransaction ?? {};
    let filterValues: string[] | undefined;
    /** Where the rows of the first of them begin. */
    let firstPage = 0;
    const found: PagedList<Row> = new PagedList<Row>({
      read: async ({ page, before }) => {
        filterValues ??= await filterValuesOf(keyword);
        while (true) {
          const [filterValue] = filterValues;
          const answer = await post(SearchAnswer, path, { ...this.#request(page - firstPage), filterValue });
          if (answer.isErr()) return err(answer.error);
          const rows = answer.value.organisms?.org1?.grouppedSubItems ?? [];
          if (isLast(rows)) {
            filterValues.shift();
            firstPage = rows.length ? page + 1 : page;
          }
          if (rows.length || !filterValues.length || found.closed) return ok(withoutRepeated(rows, before));
        }
      },
      isLast: () => !filterValues?.length,
    });
    return found;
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
