import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { setFavoriteServicesIds } from '@/api/favorite-services';
import { http } from '@/core/http-client';
import { serviceTiles } from './service-tiles';

const send = vi.spyOn(http, 'send');
const NOT_ASKED = undefined;

test.each([
  ['anywhere', { selfCall: false }, NOT_ASKED],
  ['anywhere', { cachedParamsKey: 'STORED' }, []],
  ['anywhere', { requestParams: { cachedParamsKey: 'STORED' } }, ['a']],
  ['wallet-pay', { cachedParamsKey: 'null' }, null],
  ['wallet-pay', { cachedParamsKey: 'EMPTY' }, NOT_ASKED],
  ['wallet-pay', { cachedParamsKey: 'STORED' }, ['a']],
])('%s, a carousel with the request %o sends the ids %o', async (place, request, ids) => {
  await setFavoriteServicesIds(['a'], 'STORED');
  send
    .mockReset()
    .mockResolvedValue(ok({ status: 200, body: { quickActions: [{ label: { text: 'Asked' } }] } }));
  const services = serviceTiles(
    { request: { selfCall: true, path: '/tiles', ...request }, quickActions: [{ label: { text: 'Own' } }] },
    place === 'wallet-pay',
  );
  await vi.waitFor(() => expect(services.state.status).toBe('ready'));
  expect(Object(send.mock.lastCall?.[0].body).favoriteServicesIds).toEqual(ids);
  expect(services.state.tiles[0]?.label).toBe(ids === NOT_ASKED ? 'Own' : 'Asked');
});
