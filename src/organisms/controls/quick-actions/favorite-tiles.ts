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

const Answer = z.object({
  items: z.array(ItemDataCardCover),
  /** What the page that edits the choice is opened with. */
  seeAllButton: opt(z.object({ body: opt(jsonMap) })),
});

type State = { status: 'loading' | 'ready' | 'failed'; tiles: ItemDataCardCover[]; editBody?: JsonMap };

/** The tiles of the services that the customer has chosen on this device; those of the page until then. */
export class FavoriteTiles extends Cubit<State> {
  #action: OrgQuickActionsEntity['action'];

  constructor({ action, quickActions: tiles = [], seeAll }: OrgQuickActionsEntity) {
    super({ status: 'ready', tiles, editBody: seeAll?.destination?.body });
    this.#action = action;
    const favoriteServicesIds = action ? getFavoriteServicesIds() : [];
    if (favoriteServicesIds.length) void this.load({ favoriteServicesIds });
  }

  async load(chosen: JsonMap = { favoriteServicesIds: getFavoriteServicesIds() }): Promise<void> {
    const { path, body } = this.#action ?? {};
    if (isBlank(path)) return;
    const isNewest = this.beginRequest();
    this.emit({ status: 'loading' });
    const answer = await updateData({
      path: plainText(path),
      body: { ...body, ...secretCode.current(), ...chosen },
    });
    if (!isNewest()) return;
    answer
      .andThen((json) => read(Answer, json))
      .match(
        ({ items, seeAllButton }) =>
          this.emit({ status: 'ready', tiles: items, editBody: seeAllButton?.body }),
        () => this.emit({ status: 'failed' }),
      );
  }
}
