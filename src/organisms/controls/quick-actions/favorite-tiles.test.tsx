// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { beforeEach, expect, test, vi } from 'vitest';
import { setFavoriteServicesIds } from '@/api/favorite-services';
import { secretCode } from '@/app-state/secret-code';
import { RemoteException } from '@/core/failures';
import { http } from '@/core/http-client';
import { localStore } from '@/core/local-store';
import { useBlockData } from '@/engine/use-block-data';
import type { JsonMap } from '@/entities/codecs';
import { refreshPage } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';
import { FAVORITE_TILES } from './favorite-tiles';
import { OrgQuickActionsEntity } from './record';

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
const send = vi.spyOn(http, 'send');
const answer = (label: string) =>
  ok({ status: 200, body: { items: [{ label }], seeAllButton: { body: { chosen: label } } } });

const block = {
  quickActions: [{ label: 'Page' }],
  seeAll: { show: true, destination: { body: {} } },
  action: { path: '&#x2F;favourites', body: { walletId: '1' } },
};
let data: ReturnType<typeof useBlockData<OrgQuickActionsEntity>>;
function Block({ json }: { json: JsonMap }) {
  data = useBlockData(OrgQuickActionsEntity, json, FAVORITE_TILES);
  return null;
}
const root = createRoot(document.createElement('div'));
const show = (json: JsonMap = block) => act(async () => root.render(<Block json={json} />));
const choose = (...favoriteServicesIds: string[]) =>
  act(async () => refreshPage(Signal.favoriteServices, { body: { favoriteServicesIds } }));
const labels = () => data.entity?.quickActions?.map(({ label }) => label);

beforeEach(async () => {
  await act(async () => root.render(null));
  await localStore.remove('LIST_FAVORITES_IDs_KEY');
  send.mockReset();
});

test('the page’s own tiles stay until the customer has chosen others', async () => {
  await show();
  expect(labels()).toEqual(['Page']);
  expect(send).not.toHaveBeenCalled();
});

test('the chosen services are asked for with the code at hand, and again when the choice changes', async () => {
  await setFavoriteServicesIds(['a', 'b']);
  secretCode.hold({ em: 'e', secret: '0a37' });
  send.mockResolvedValueOnce(answer('First'));
  await show();
  expect(labels()).toEqual(['First']);
  const code = { em: 'e', secret: '0a37' };
  expect(send.mock.lastCall?.[0]).toMatchObject({
    path: '/public/favourites',
    body: { walletId: '1', ...code, favoriteServicesIds: ['a', 'b'] },
  });
  expect(data.entity?.seeAll?.destination?.body).toEqual({ chosen: 'First' });

  let late = (_: ReturnType<typeof answer>) => {};
  send.mockReturnValueOnce(new Promise((resolve) => (late = resolve)));
  await choose('c');
  send.mockResolvedValueOnce(answer('Newest'));
  await choose('d');
  await act(async () => late(answer('Outdated')));
  expect(labels()).toEqual(['Newest']);
});

test('the way to the editor stays as it was where the answer doesn’t name it', async () => {
  send.mockResolvedValueOnce(ok({ status: 200, body: { items: [] } }));
  await setFavoriteServicesIds(['gone']);
  const body = { screenName: 'EDITOR' };
  await show({ ...block, seeAll: { show: true, destination: { body } } });
  expect(labels()).toEqual([]);
  expect(data.entity?.seeAll?.destination?.body).toEqual(body);
});

test('a choice that can’t be read shows nothing', async () => {
  await show();
  send.mockResolvedValueOnce(err(new RemoteException('serverUndefined')));
  await choose('c');
  expect(data.hasFailed).toBe(true);
});

test('a block without an action sends nothing, and keeps its tiles', async () => {
  await show({ ...block, action: null });
  await choose('c');
  expect(send).not.toHaveBeenCalled();
  expect([data.isAsking, labels()]).toEqual([false, ['Page']]);
});
