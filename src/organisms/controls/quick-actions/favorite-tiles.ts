import * as z from 'zod/mini';
import { updateData } from '@/api/actions';
import { getFavoriteServicesIds } from '@/api/favorite-services';
import { read } from '@/api/post';
import { secretCode } from '@/app-state/secret-code';
import { Cubit } from '@/core/cubit';
import { isBlank, plainText } from '@/core/text';
import { ItemDataCardCover } from '@/entities/cards';
import { type JsonMap, jsonMap, opt } from '@/entities/codecs';
import type { OrgQuickActionsEntity } from './record';

/** What the page that edits the choice is opened with. */
export const seeAllButton = opt(z.object({ body: opt(jsonMap) }));

const Answer = z.object({ items: z.array(ItemDataCardCover), seeAllButton });

interface Source {
  answer: z.ZodMiniType<z.output<typeof Answer>>;
  /** Null for tiles that follow no stored list. */
  storedIds: () => string[] | null;
  /** The server is asked at once also where nothing is stored. */
  asksWithoutIds?: boolean;
}

type State = { status: 'loading' | 'ready' | 'failed'; tiles: ItemDataCardCover[]; editBody?: JsonMap };

/** The tiles of the services that the customer has chosen on this device; those of the page until then. */
export class FavoriteTiles extends Cubit<State> {
  #action: OrgQuickActionsEntity['action'];
  /** The tiles are the server's answer, no longer the page's own. */
  isAsked = false;

  constructor(
    { action, quickActions: tiles = [], seeAll }: OrgQuickActionsEntity,
    private readonly source: Source = { answer: Answer, storedIds: getFavoriteServicesIds },
  ) {
    super({ status: 'ready', tiles, editBody: seeAll?.destination?.body });
    this.#action = action;
    if (source.asksWithoutIds || source.storedIds()?.length) void this.load();
  }

  async load(chosen: JsonMap = { favoriteServicesIds: this.source.storedIds() }): Promise<void> {
    const { path, body } = this.#action ?? {};
    if (isBlank(path)) return;
    this.isAsked = true;
    const isNewest = this.beginRequest();
    this.emit({ status: 'loading' });
    const answer = await updateData({
      path: plainText(path),
      body: { ...body, ...secretCode.current(), ...chosen },
    });
    if (!isNewest()) return;
    answer
      .andThen((json) => read(this.source.answer, json))
      .match(
        ({ items, seeAllButton }) =>
          this.emit({ status: 'ready', tiles: items, editBody: seeAllButton?.body }),
        () => this.emit({ status: 'failed' }),
      );
  }
}
