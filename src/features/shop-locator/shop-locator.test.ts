import { err, ok } from 'neverthrow';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { RemoteException } from '@/core/failures';
import { http } from '@/core/http-client';
import { ShopLocator } from './shop-locator';
import { addressLineOf, pointOf } from './stores';

let searches: { body: Record<string, unknown>; answer: (stores?: object[]) => void }[];
const watchPosition = vi.fn<Geolocation['watchPosition']>();
const clearWatch = vi.fn();
const moveTo = (latitude: number) =>
  watchPosition.mock.lastCall?.[0]({ coords: { latitude, longitude: -4 } } as GeolocationPosition);
const searchedAround = () => searches.map(({ body }) => Object(body.geoDistance).location?.lat);

beforeEach(() => {
  searches = [];
  vi.useFakeTimers();
  vi.stubGlobal('navigator', { userAgent: 'Android', geolocation: { watchPosition, clearWatch } });
  vi.spyOn(http, 'send').mockImplementation(
    ({ path, body }) =>
      new Promise((resolve) => {
        const answer = (stores?: object[]) =>
          resolve(stores ? ok({ status: 200, body: stores }) : err(new RemoteException('timeout')));
        if (path.endsWith('/store/stores')) searches.push({ body: Object(body), answer });
      }),
  );
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test('a position that is long in coming leaves the plain list, and only real moves search again', () => {
  const locator = new ShopLocator(true);
  vi.advanceTimersByTime(9999);
  expect(searches).toEqual([]);
  vi.advanceTimersByTime(1);
  expect(locator.state).toMatchObject({ isLocating: false, noPosition: 'notFound' });
  for (const latitude of [5, 5.0005, 5.001]) moveTo(latitude);
  expect(searchedAround()).toEqual([undefined, 5, 5.001]);
  locator.close();
  expect(clearWatch).toHaveBeenCalled();
});

test.each([
  [1, 'off'],
  [2, 'notFound'],
])('a phone that says %d instead of its position gets the plain list at once: %s', (code, noPosition) => {
  const locator = new ShopLocator(true);
  watchPosition.mock.lastCall?.[1]?.({ code, PERMISSION_DENIED: 1 } as GeolocationPositionError);
  vi.runAllTimers();
  expect([locator.state.noPosition, searchedAround()]).toEqual([noPosition, [undefined]]);
});

test('a filter that is set during a search wins, whichever answer comes last', async () => {
  const locator = new ShopLocator(false);
  locator.filterBy({ isOpen: true });
  searches[1]?.answer([{ id: 'open' }]);
  searches[0]?.answer([{ id: 'closed' }]);
  await vi.runAllTimersAsync();
  expect([locator.state.isSearching, locator.stores.state.rows]).toMatchObject([false, [{ id: 'open' }]]);
});

test('whoever walks on without a network keeps the stores, but none of another filter', async () => {
  const locator = new ShopLocator(true);
  const shown = async () => {
    await vi.advanceTimersByTimeAsync(0);
    return locator.stores.state.rows.map(({ id }) => id);
  };
  moveTo(5);
  searches[0]?.answer([{ id: 'near' }]);
  await shown();
  moveTo(5.01);
  searches[1]?.answer();
  expect(await shown()).toEqual(['near']);
  locator.filterBy({ isOpen: true });
  searches[2]?.answer();
  expect(await shown()).toEqual([]);
});

test.each([
  [{ lat: 5, lon: 0 }, true],
  [{ lat: 5 }, false],
  [{ lat: 530, lon: -4 }, false],
  [undefined, false],
])('a store at %j is on the map: %s', (geoLocation, isOnMap) => {
  expect(pointOf({ address: { geoLocation } }) !== undefined).toBe(isOnMap);
});

test.each([
  [{ city: { name: [{ value: 'Daloa' }] }, region: 7, street: 'Rue A', zipCode: '01' }, 'Daloa 7 Rue A 01'],
  [{ city: { name: [] }, street: 'Rue A' }, 'Rue A'],
  [{ region: { id: 1 }, street: 'Rue 1' }, 'Rue 1'],
])('the address %j reads "%s"', (address, line) => {
  expect(addressLineOf({ address })).toBe(line);
});
