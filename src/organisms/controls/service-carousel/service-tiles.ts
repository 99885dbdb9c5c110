import * as z from 'zod/mini';
import { updateData } from '@/api/actions';
import { getFavoriteServicesIds } from '@/api/favorite-services';
import { isBlank } from '@/core/text';
import type { Plan } from '@/engine/use-block-data';
import { rows } from '@/entities/codecs';
import { Signal } from '@/navigation/signals';
import { editLinkIn, tilesRequest } from '../quick-actions/favorite-tiles';
import { type OrgQuickActionCarouselV2Entity as Entity, QuickActionEntity } from './record';

const Tiles = z.object({ quickActions: rows(QuickActionEntity) });
const listName = z.catch(z.optional(z.string()), undefined);

/**
 * A carousel that loads itself (`selfCall`) sends the stored favourites:
 *
 * |                             | sends        | with none stored      |
 * | --------------------------- | ------------ | --------------------- |
 * | anywhere                    | them         | an empty list         |
 * | wallet-pay, a list is named | them         | keeps its own tiles   |
 * | wallet-pay, no list         | null         |                       |
 */
export function serviceTiles(isWalletPay = false): Plan<Entity> {
  const favoritesOf = ({ request: { selfCall, cachedParamsKey, requestParams } = {} }: Entity) => {
    const list = isWalletPay ? cachedParamsKey : listName.parse(requestParams?.cachedParamsKey);
    if (isWalletPay && isBlank(list)) return null;
    const favorites = getFavoriteServicesIds(list);
    return selfCall || favorites.length ? favorites : null;
  };
  return {
    on: (entity) => {
      const signal = isWalletPay ? Signal.favoriteServices : entity?.request?.cachedKey;
      return isBlank(signal) ? undefined : signal;
    },
    asksFirst: (entity) => entity.request?.selfCall && !(isWalletPay && favoritesOf(entity)?.length === 0),
    request: (entity, told = { favoriteServicesIds: favoritesOf(entity) }) =>
      tilesRequest({ path: entity.request?.path, body: entity.request?.requestParams }, told),
    send: updateData,
    take(answer, { seeAll }) {
      const quickActions = Tiles.safeParse(answer).data?.quickActions;
      return quickActions && { quickActions, seeAll: seeAll && editLinkIn(answer, seeAll) };
    },
  };
}
