import { dequal } from 'dequal/lite';
import { err, ok } from 'neverthrow';
import * as z from 'zod/mini';
import { post } from '@/api/post';
import { contacts } from '@/app-state/contacts';
import { Cubit } from '@/core/cubit';
import type { AppException } from '@/core/failures';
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

/** One page of what the server finds for a text. */
type Search = { filterValue: string; page: number };
/** More would keep the phone from asking for anything else. */
const SEARCHES_AT_ONCE = 4;

/** The server knows people by their numbers, not by the customer's names for them. */
async function numbersOf(keyword: string): Promise<string[]> {
  const people = isWrittenNumber(keyword) ? [] : searchContacts(contacts.state.listContact, keyword);
  const numbers = isWrittenNumber(keyword) ? [keyword] : people.flatMap(({ phone }) => phone);
  const asAtHome = numbers.map((number) => nationalNumberOf(number).catch(() => searchedDigits(number)));
  return [...new Set(await Promise.all(asAtHome))];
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

  /**
   * A list of its own for each keyword: neither its pages nor its late answers touch another. The keyword is searched at
   * once, the numbers that it stands for beside it, and whatever is found first comes first.
   */
  search(keyword: string): PagedList<Row> {
    const { path = '' } = this.#asked.requestSearchTransaction ?? {};
    const first = isWrittenNumber(keyword) ? searchedDigits(keyword) : keyword;
    const left: Search[] = [{ filterValue: first, page: 0 }];
    const underWay = new Map<Search, ReturnType<typeof ask>>();
    const numbers = [
      numbersOf(keyword).then((found) => {
        numbers.pop();
        left.push(...found.filter((one) => one !== first).map((filterValue) => ({ filterValue, page: 0 })));
      }),
    ];
    const ask = async (search: Search) => {
      const request = { ...this.#request(search.page), filterValue: search.filterValue };
      return { search, answer: await post(SearchAnswer, path, request) };
    };
    const lost: { search: Search; failure: AppException }[] = [];
    let isReached = true;
    const list: PagedList<Row> = new PagedList<Row>({
      read: async ({ before }) => {
        while (!list.closed) {
          const free = isReached ? SEARCHES_AT_ONCE - underWay.size : 0;
          for (const search of left.splice(0, free)) underWay.set(search, ask(search));
          if (!underWay.size && !numbers.length) break;
          const arrived = await Promise.race([...underWay.values(), ...numbers]);
          if (!arrived) continue;
          const { search, answer } = arrived;
          underWay.delete(search);
          isReached = answer.isOk();
          if (answer.isErr()) {
            lost.push({ search, failure: answer.error });
            continue;
          }
          const rows = answer.value.organisms?.org1?.grouppedSubItems ?? [];
          if (!isLast(rows)) left.push({ ...search, page: search.page + 1 });
          if (rows.length) return ok(withoutRepeated(rows, before));
        }
        // What is lost costs only itself: it is told once all else is listed.
        const again = lost.splice(0);
        left.unshift(...again.map(({ search }) => search));
        isReached = true;
        return again[0] ? err(again[0].failure) : ok([]);
      },
      isLast: () => ![...left, ...lost, ...numbers].length && !underWay.size,
    });
    return list;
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
