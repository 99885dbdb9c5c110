import * as z from 'zod/mini';
import { getFavoriteServicesIds } from '@/api/favorite-services';
import { isBlank } from '@/core/text';
import { FavoriteTiles, seeAllButton } from '../quick-actions/favorite-tiles';
import { type OrgQuickActionCarouselV2Entity as Entity, QuickActionEntity } from './record';

const tileOf = ({ label, ...tile }: QuickActionEntity) => ({ ...tile, label: label?.text });

const Answer = z.pipe(
  z.object({ quickActions: z.array(QuickActionEntity), seeAllButton }),
  z.transform(({ quickActions, ...rest }) => ({ ...rest, items: quickActions.map(tileOf) })),
);

/**
 * The tiles of a carousel. One that loads itself always asks the server, with the stored favourites or with none. On the
 * wallet-pay page only one that names a stored list sends any, and keeps its own tiles while that list is empty.
 */
export function serviceTiles({ request = {}, quickActions = [], seeAll }: Entity, isWalletPay = false) {
  const { selfCall = false, path, requestParams: body, cachedParamsKey } = request;
  const key = isWalletPay
    ? cachedParamsKey
    : z.catch(z.optional(z.string()), undefined).parse(body?.cachedParamsKey);
  const hasList = selfCall && !(isWalletPay && isBlank(key));
  return new FavoriteTiles(
    { action: { path, body }, quickActions: quickActions.map(tileOf), seeAll },
    {
      answer: Answer,
      storedIds: () => (hasList ? getFavoriteServicesIds(key) : null),
      asksWithoutIds: selfCall && !(isWalletPay && hasList),
    },
  );
}
