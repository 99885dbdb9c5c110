import { err } from 'neverthrow';
import { Cubit } from '@/core/cubit';
import { type AppException, type Outcome, RemoteException } from '@/core/failures';
import { log } from '@/core/log';

/** Where the list goes on. */
interface Cursor<Row> {
  /** Counted from 0. */
  page: number;
  /** The rows of the pages before it. */
  before: readonly Row[];
}

interface Paging<Row> {
  read: (cursor: Cursor<Row>) => Promise<Outcome<Row[]>>;
  /** Whether nothing follows these rows. An empty page always ends the list. */
  isLast?: (received: readonly Row[], cursor: Cursor<Row>) => boolean;
}

interface State<Row> {
  rows: Row[];
  isLoading: boolean;
  isEndReached: boolean;
  /** Why the last request brought nothing. The rows of earlier pages stay beside it. */
  failure?: AppException;
}

/** A list that is read a page at a time. */
export class PagedList<Row> extends Cubit<State<Row>> {
  readonly #paging: Paging<Row>;
  #page = 0;
  #keepsRows = false;

  constructor(paging: Paging<Row>) {
    super({ rows: [], isLoading: false, isEndReached: false });
    this.#paging = paging;
  }

  /** Asks for the next page, or again for the one that failed. */
  loadMore = async (): Promise<void> => {
    if (!this.state.isLoading && !this.state.isEndReached) await this.#load();
  };

  /**
   * From the first page again, whatever is under way. With `keepRows` the old rows stay until its answer; "always" also
   * when that is a failure.
   */
  restart = async ({ keepRows = false }: { keepRows?: boolean | 'always' } = {}): Promise<void> => {
    this.#page = 0;
    this.#keepsRows = keepRows === 'always';
    this.emit({ rows: keepRows ? this.state.rows : [], isEndReached: false });
    await this.#load();
  };

  changeRows(change: (row: Row) => Row): void {
    this.emit({ rows: this.state.rows.map(change) });
  }

  async #load(): Promise<void> {
    const isNewest = this.beginRequest();
    const page = this.#page;
    const held = () => (page ? this.state.rows : []);
    const cursor = { page, before: held() };
    this.emit({ isLoading: true, failure: undefined });
    const answer = await this.#paging.read(cursor).catch((error) => {
      log.error('list', error);
      return err(new RemoteException('unknown', { rootException: error }));
    });
    if (!isNewest()) return;
    if (answer.isErr()) {
      const rows = this.#keepsRows ? this.state.rows : held();
      return this.emit({ rows, isLoading: false, failure: answer.error });
    }
    const received = answer.value;
    this.#page += 1;
    this.emit({
      rows: [...held(), ...received],
      isLoading: false,
      isEndReached: !received.length || Boolean(this.#paging.isLast?.(received, cursor)),
    });
  }
}
