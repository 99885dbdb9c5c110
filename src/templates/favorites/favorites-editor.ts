import * as z from 'zod/mini';
import { setFavoriteServicesIds } from '@/api/favorite-services';
import { post } from '@/api/post';
import { track } from '@/core/analytics';
import { Cubit } from '@/core/cubit';
import type { AppException } from '@/core/failures';
import { isBlank, plainText } from '@/core/text';
import { messenger } from '@/design/feedback/messenger';
import { intFromString, type JsonMap } from '@/entities/codecs';
import type { DestinationModel } from '@/entities/destination';
import { ItemDataCardFavorites, type Service, type Structure } from '@/entities/favourites';
import { S } from '@/l10n/texts';
import { refreshPage } from '@/navigation/refresh';

// An answer without any service would let the customer save nothing over their choice.
const Card = ItemDataCardFavorites.check(
  z.refine((card) => card.structures ?? card.services ?? card.favorites),
);

export interface EditorOptions {
  /** Guests ask for the card too. */
  guests?: boolean;
  /** Where the choice is stored and which signal tells of it, in place of what the card says. */
  target?: Pick<ItemDataCardFavorites, 'keyFavoritesIdsKey' | 'cachedKey'>;
}

interface State {
  card?: ItemDataCardFavorites;
  failure?: AppException;
  /** In the order in which they were chosen. Nothing is stored before `save`. */
  servicesSelected: Service[];
  /** Those that were taken out of it, the latest last. */
  removed: Service[];
  /** The ids of the categories that the filter keeps; none keeps all. */
  filterValues: unknown[];
}

/** Lets the customer choose their favourite services, within the numbers that the server allows. */
export class FavoritesEditor extends Cubit<State> {
  #isSaving = false;

  constructor(
    private readonly body: JsonMap = {},
    private readonly options: EditorOptions = {},
  ) {
    super({ servicesSelected: [], removed: [], filterValues: [] });
  }

  load = async (): Promise<void> => {
    const isNewest = this.beginRequest();
    this.emit({ failure: undefined });
    const answer = await post(Card, '/screens/data', this.body, { guests: this.options.guests });
    if (!isNewest()) return;
    if (answer.isErr()) this.emit({ failure: answer.error });
    else this.emit({ card: answer.value, servicesSelected: answer.value.favorites ?? [] });
  };

  get min(): number {
    return intFromString(this.state.card?.range?.min) ?? 4;
  }

  get max(): number {
    return intFromString(this.state.card?.range?.max) ?? 8;
  }

  get canSave(): boolean {
    return this.state.servicesSelected.length >= this.min;
  }

  /** Those that the filter keeps, in the server's order. */
  get categories(): Structure[] {
    const { card, filterValues } = this.state;
    return (card?.structures ?? []).filter(({ id }) => !filterValues.length || filterValues.includes(id));
  }

  /** What isn't chosen and passes the filter, in the server's order; what was removed comes last. */
  get otherServices(): Service[] {
    const { card, removed, filterValues } = this.state;
    const untouched = (card?.services ?? []).filter(({ id }) => !removed.some((other) => other.id === id));
    return [...untouched, ...removed]
      .filter((service) => !this.isSelected(service))
      .filter(({ categoryId }) => !filterValues.length || filterValues.includes(categoryId));
  }

  /** Leads to the filter, which shows what is chosen in it now. */
  get filterDestination(): DestinationModel | undefined {
    const { card, filterValues } = this.state;
    const destination = card?.destinationModel;
    return destination && { ...destination, body: { ...destination.body, filterValues } };
  }

  isSelected = ({ id }: Service): boolean => this.state.servicesSelected.some((other) => other.id === id);

  add(service: Service): void {
    const { servicesSelected } = this.state;
    if (servicesSelected.length >= this.max) messenger.showErrorSnackbar(S.label_limit_adding);
    else if (this.isSelected(service)) messenger.showErrorSnackbar(S.label_service_in_favorites);
    else this.emit({ servicesSelected: [...servicesSelected, service] });
  }

  remove(service: Service): void {
    const { servicesSelected, removed } = this.state;
    this.emit({
      servicesSelected: servicesSelected.filter((other) => other !== service),
      removed: [...removed.filter(({ id }) => id !== service.id), service],
    });
  }

  /** Back to what the server has sent. */
  cancel(): void {
    this.emit({ servicesSelected: this.state.card?.favorites ?? [], removed: [], filterValues: [] });
  }

  filter({ filterValues }: JsonMap = {}): void {
    this.emit({ filterValues: Array.isArray(filterValues) ? filterValues : [] });
  }

  /** False where nothing was stored; the customer has been told, and keeps the selection. */
  async save(): Promise<boolean> {
    if (this.#isSaving) return false;
    this.#isSaving = true;
    const { card, servicesSelected } = this.state;
    track('Save BM Favorites Button Clicked', {
      organism_type: 'Brivon Money Editer mes favoris',
      organism_title: 'org_sticked_buttons',
      favorite_services: servicesSelected.map(({ label }) => plainText(label)),
    });
    const { keyFavoritesIdsKey, cachedKey } = this.options.target ?? card ?? {};
    const favoriteServicesIds = servicesSelected.map(({ id }) => id ?? 'null');
    const isStored = await setFavoriteServicesIds(favoriteServicesIds, keyFavoritesIdsKey);
    this.#isSaving = false;
    if (!isStored) messenger.showErrorSnackbar();
    else if (!isBlank(cachedKey)) refreshPage(cachedKey, { body: { favoriteServicesIds }, refresh: true });
    return isStored;
  }
}
