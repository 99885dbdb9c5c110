import { Cubit } from '@/core/cubit';
import type { AppException } from '@/core/failures';
import { PagedList } from '@/engine/paged-list';
import { openPage } from '@/navigation/destinations';
import { type Point, watchPosition } from '@/platform/position';
import {
  getAllCity,
  getAllStoreServices,
  getListStores,
  type Named,
  type ServiceGroup,
  type Store,
  type StoreFilter,
} from './stores';

export const NO_FILTER: StoreFilter = { isOpen: false, city: '', hasServices: [] };

const LONGEST_WAIT_FOR_POSITION = 10_000;
const SMALLEST_MOVE_IN_METRES = 100;

/** What a filter offers. With neither field it is on its way. */
export type Offer = { items?: Named[]; failure?: AppException };
type OfferName = 'cities' | ServiceGroup;

interface State extends Record<OfferName, Offer> {
  filter: StoreFilter;
  position?: Point;
  /** The first position is being waited for. */
  isLocating: boolean;
  /** Why there is no first position: the phone gives none, or hasn't found it so far. */
  noPosition?: 'off' | 'notFound';
  /** The first page is still to come; the stores that are held are those of the search before. */
  isSearching: boolean;
}

export class ShopLocator extends Cubit<State> {
  readonly stores = new PagedList<Store>({
    read: ({ before }) => getListStores(before.length, this.state.filter, this.state.position),
  });
  #stopLocating = () => {};
  /** What the stores that show were found with. */
  #found?: StoreFilter;

  constructor(mayLocate: boolean) {
    super({
      filter: NO_FILTER,
      isLocating: false,
      isSearching: true,
      cities: {},
      BRIVON_TELCO: {},
      BRIVON_MONEY: {},
    });
    if (mayLocate) this.locate();
    else void this.search();
    for (const name of ['cities', 'BRIVON_TELCO', 'BRIVON_MONEY'] as const) void this.loadOffer(name);
  }

  /** Searches around each new position. While there is none, the plain list takes its place. */
  locate(): void {
    this.#stopLocating();
    this.emit({ isLocating: true, noPosition: undefined });
    const giveUp = (noPosition: State['noPosition']) => {
      if (!this.state.isLocating) return;
      this.emit({ isLocating: false, noPosition });
      void this.search();
    };
    const timer = setTimeout(() => giveUp('notFound'), LONGEST_WAIT_FOR_POSITION);
    const stopWatching = watchPosition(
      SMALLEST_MOVE_IN_METRES,
      (position) => {
        this.emit({ position, isLocating: false });
        void this.search();
      },
      (isRefused) => giveUp(isRefused ? 'off' : 'notFound'),
    );
    this.#stopLocating = () => {
      clearTimeout(timer);
      stopWatching();
    };
  }

  search = async (): Promise<void> => {
    const isNewest = this.beginRequest();
    const { filter } = this.state;
    this.emit({ isSearching: true });
    // Whoever walks on without a network keeps the stores that they have found.
    await this.stores.restart({ keepRows: filter === this.#found ? 'always' : true });
    if (!isNewest()) return;
    if (!this.stores.state.failure) this.#found = filter;
    this.emit({ isSearching: false });
  };

  filterBy(change: Partial<StoreFilter>): void {
    this.emit({ filter: { ...this.state.filter, ...change } });
    void this.search();
  }

  async loadOffer(name: OfferName): Promise<void> {
    this.emit({ [name]: {} });
    const answer = await (name === 'cities' ? getAllCity() : getAllStoreServices(name));
    this.emit({ [name]: answer.isOk() ? { items: answer.value } : { failure: answer.error } });
  }

  openDetails = ({ id: itemId }: Store): void => {
    const screenName = 'SHOP_LOCATOR_DETAILS';
    const location = this.state.position ?? { lat: null, lon: null };
    const body = { screenName, itemId: itemId ?? null, location };
    openPage({ routeName: '/StoreDetailsPagePath', screenName, entityType: '', title: '', itemId, body });
  };

  override close(): void {
    this.#stopLocating();
    this.stores.close();
    super.close();
  }
}
