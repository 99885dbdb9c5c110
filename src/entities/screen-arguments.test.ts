import { afterEach, expect, test, vi } from 'vitest';
import { DestinationModel } from './destination';
import { argumentsOf } from './screen-arguments';

const browse = (userAgent: string) => vi.stubGlobal('navigator', { userAgent });
afterEach(() => vi.unstubAllGlobals());

const SHOP = 'https://shop.example/a';

test.each([
  ['https:&#x2F;&#x2F;shop.example&#x2F;app', SHOP, 'https:&#x2F;&#x2F;shop.example&#x2F;app'],
  ['tel:*144%23', SHOP, 'tel:*144%23'],
  ['shopapp://open/a', SHOP, SHOP],
  ['intent://open/a#Intent;scheme=shopapp;end', SHOP, SHOP],
  ['null', SHOP, SHOP],
  ['shopapp://open/a', '', 'shopapp://open/a'],
])('a destination with the link %s and the address %s leads to %s', (deepLinkAndroid, url, expected) => {
  browse('Android');
  expect(argumentsOf({ deepLink: { deepLinkAndroid }, url }).url).toBe(expected);
});

test.each([
  [{ deepLinkIos: 'https://apps.example/a' }, SHOP, 'https://apps.example/a'],
  [{ deepLinkIos: 'shopapp://open/a' }, SHOP, SHOP],
  [{}, SHOP, SHOP],
  [{}, undefined, 'https://play.example/a'],
])('on an iPhone, the links %j and the address %s lead to %s', (links, url, expected) => {
  browse('iPhone');
  const deepLink = { deepLinkAndroid: 'https://play.example/a', ...links };
  expect(argumentsOf({ deepLink, url }).url).toBe(expected);
});

test('a page goes by the name that its request gives it, where the destination gives none', () => {
  const named = (destination: object) => argumentsOf(DestinationModel.parse(destination)).screenName;
  expect(named({ body: { screenName: 'LIST' } })).toBe('LIST');
  expect(named({ screenName: 'HISTORY', body: { screenName: 'LIST' } })).toBe('HISTORY');
});
