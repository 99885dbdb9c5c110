import * as z from 'zod/mini';
import { updateData } from '@/api/actions';
import { getFavoriteServicesIds } from '@/api/favorite-services';
import { secretCode } from '@/app-state/secret-code';
import type { Plan } from '@/engine/use-block-data';
import { ItemDataCardCover } from '@/entities/cards';
import { type JsonMap, jsonMap, opt, rows } from '@/entities/codecs';
import type { SeeAll } from '@/entities/section';
import type { ActionParams } from '@/entities/structure';
import { Signal } from '@/navigation/signals';
import type { OrgQuickActionsEntity } from './record';

const Answer = z.object({
  /** What the page that edits the choice is opened with. */
  seeAllButton: opt(z.object({ body: opt(jsonMap) })),
});

/** The request for the tiles of chosen services. `chosen` names them. */
export const tilesRequest = (action: ActionParams | undefined, chosen: JsonMap): ActionParams => ({
  path: action?.path,
  body: { ...action?.body, ...secretCode.current(), ...chosen },
});

/** The link to the page that edits the choice, as the answer has it, or else as it was. */
export const editLinkIn = (answer: JsonMap, { destination, ...seeAll }: SeeAll = {}): SeeAll => ({
  ...seeAll,
  destination: destination && {
    ...destination,
    body: Answer.safeParse(answer).data?.seeAllButton?.body ?? destination.body,
  },
});

const Tiles = z.object({ items: rows(ItemDataCardCover) });

/** The tiles of the services that the customer has chosen on this device; those of the page until then. */
export const FAVORITE_TILES: Plan<OrgQuickActionsEntity> = {
  on: Signal.favoriteServices,
  asksFirst: () => getFavoriteServicesIds().length,
  request: ({ action }, told = { favoriteServicesIds: getFavoriteServicesIds() }) =>
    tilesRequest(action, told),
  send: updateData,
  take(answer, { seeAll }) {
    const quickActions = Tiles.safeParse(answer).data?.items;
    return quickActions && { quickActions, seeAll: seeAll && editLinkIn(answer, seeAll) };
  },
};
