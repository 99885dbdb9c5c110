import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { beforeEach, expect, test, vi } from 'vitest';
import { setFavoriteServicesIds } from '@/api/favorite-services';
import { secretCode } from '@/app-state/secret-code';
import { RemoteException } from '@/core/failures';
import { http } from '@/core/http-client';
import { localStore } from '@/core/local-store';
import { FavoriteTiles } from './favorite-tiles';
import { OrgQuickActionsEntity } from './record';

const send = vi.spyOn(http, 'send');
const answer = (label: string) =>
  ok({ status: 200, body: { items: [{ label }], seeAllButton: { body: { chosen: label } } } });

const entity = OrgQuickActionsEntity.parse({
  quickActions: [{ label: 'Page' }],
  action: { path: '&#x2F;favourites', body: { walletId: '1' } },
});
const labels = ({ state }: FavoriteTiles) => state.tiles.map(({ label }) => label);

beforeEach(async () => {
  await localStore.remove('LIST_FAVORITES_IDs_KEY');
  send.mockReset();
});

test('the page’s own tiles stay until the customer has chosen others', async () => {
  expect(labels(new FavoriteTiles(entity))).toEqual(['Page']);
  expect(send).not.toHaveBeenCalled();
});

test('the chosen services are asked for with the code at hand, and again when the choice changes', async () => {
  await setFavoriteServicesIds(['a', 'b']);
  secretCode.hold({ em: 'e', secret: '0a37' });
  send.mockResolvedValueOnce(answer('First'));
  const favorites = new FavoriteTiles(entity);
  await vi.waitFor(() => expect(labels(favorites)).toEqual(['First']));
  const code = { em: 'e', secret: '0a37' };
  expect(send.mock.lastCall?.[0].body).toEqual({ walletId: '1', ...code, favoriteServicesIds: ['a', 'b'] });
  expect(favorites.state.editBody).toEqual({ chosen: 'First' });

  let late = (_: ReturnType<typeof answer>) => {};
  send.mockReturnValueOnce(new Promise((resolve) => (late = resolve)));
  const slow = favorites.load({ favoriteServicesIds: ['c'] });
  send.mockResolvedValueOnce(answer('Newest'));
  await favorites.load({ favoriteServicesIds: ['d'] });
  late(answer('Outdated'));
  await slow;
  expect(labels(favorites)).toEqual(['Newest']);
});

test('a choice that can’t be read shows nothing', async () => {
  const favorites = new FavoriteTiles(entity);
  send.mockResolvedValueOnce(err(new RemoteException('serverUndefined')));
  await favorites.load();
  expect(favorites.state.status).toBe('failed');
});

test('a block without an action sends nothing, and keeps its tiles', async () => {
  const favorites = new FavoriteTiles({ ...entity, action: undefined });
  await favorites.load({ favoriteServicesIds: ['c'] });
  expect(send).not.toHaveBeenCalled();
  expect(favorites.state.status).toBe('ready');
});
