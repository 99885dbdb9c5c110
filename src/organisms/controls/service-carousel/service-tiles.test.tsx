// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { expect, test, vi } from 'vitest';
import { setFavoriteServicesIds } from '@/api/favorite-services';
import { RemoteException } from '@/core/failures';
import { http } from '@/core/http-client';
import { useBlockData } from '@/engine/use-block-data';
import type { JsonMap } from '@/entities/codecs';
import { refreshPage } from '@/navigation/refresh';
import { OrgQuickActionCarouselV2Entity } from './record';
import { serviceTiles } from './service-tiles';
import { OrgQuickActionCarouselV2 } from './view';

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
vi.stubGlobal('matchMedia', () => new EventTarget());
const send = vi.spyOn(http, 'send');
const NOT_ASKED = undefined;
const place = document.createElement('div');

function Block({ json, isWalletPay }: { json: JsonMap; isWalletPay: boolean }) {
  const { entity } = useBlockData(OrgQuickActionCarouselV2Entity, json, serviceTiles(isWalletPay));
  return entity?.quickActions?.[0]?.label?.text;
}

test.each([
  ['anywhere', { selfCall: false }, NOT_ASKED],
  ['anywhere', { cachedParamsKey: 'STORED' }, []],
  ['anywhere', { requestParams: { cachedParamsKey: 'STORED' } }, ['a']],
  ['wallet-pay', { cachedParamsKey: 'null' }, null],
  ['wallet-pay', { cachedParamsKey: 'EMPTY' }, NOT_ASKED],
  ['wallet-pay', { cachedParamsKey: 'STORED' }, ['a']],
])('%s, a carousel with the request %o sends the ids %o', async (page, request, ids) => {
  await setFavoriteServicesIds(['a'], 'STORED');
  send
    .mockReset()
    .mockResolvedValue(ok({ status: 200, body: { quickActions: [{ label: { text: 'Asked' } }] } }));
  const json = {
    request: { selfCall: true, path: '/tiles', ...request },
    quickActions: [{ label: { text: 'Own' } }],
  };
  const root = createRoot(place);
  await act(async () => root.render(<Block json={json} isWalletPay={page === 'wallet-pay'} />));
  expect(Object(send.mock.lastCall?.[0].body).favoriteServicesIds).toEqual(ids);
  expect(place.textContent).toBe(ids === NOT_ASKED ? 'Own' : 'Asked');
  await act(async () => root.unmount());
});

test('a choice that the customer has just made holds when the page is loaded again', async () => {
  const root = createRoot(place);
  const json = { request: { path: '/tiles', cachedKey: 'CHOSEN' } };
  await act(async () => root.render(<Block json={json} isWalletPay={false} />));
  await setFavoriteServicesIds(['b']);
  await act(async () => refreshPage('CHOSEN'));
  expect(send.mock.lastCall?.[0].body).toEqual({ favoriteServicesIds: ['b'] });
  await act(async () => root.unmount());
});

test('without its tiles, the way to all services stays', async () => {
  send.mockReset().mockResolvedValue(err(new RemoteException('network')));
  const json = {
    sectionTitle: { text: 'Shortcuts' },
    seeAll: { show: true, label: 'All services', destination: { routeName: '/all' } },
    request: { selfCall: true, path: '/tiles' },
  };
  const root = createRoot(place);
  await act(async () => root.render(<OrgQuickActionCarouselV2 json={json} />));
  expect(send).toHaveBeenCalled();
  expect(place.querySelector('button')?.textContent).toBe('All services');
  await act(async () => root.unmount());
});
