// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { beforeEach, expect, test } from 'vitest';
import { localStore } from '@/core/local-store';
import { applyConfiguration } from '@/core/settings';
import { getActionNumber, setActionNumber } from './action-counters';
import {
  removeCodeCopy,
  removeOpenCopies,
  restoreCodeCopy,
  shouldShowBiometricsAuthSheet,
  storeCodeCopy,
} from './biometric-unlock';
import { getFavoriteServicesIds, setFavoriteServicesIds } from './favorite-services';
import { getHiddenItemsList, hideItem } from './hidden-items';
import { getFlagOnboarding, setFlagOnboarding } from './onboarding';
import { addActionRecentContacts, getActionRecentContacts } from './recent-contacts';
import { endSession, remember, session } from './session';

const AWA = '2250707070707';
const SERGE = '2250709090909';
const signIn = (msisdn: string) => remember({ msisdn, token: `token of ${msisdn}` });

beforeEach(async () => {
  applyConfiguration({ enable_general_log: false });
  for (const key of ['LIST_RECENT_CONTACTS_KEY', 'LIST_FAVORITES_IDs_KEY']) await localStore.remove(key);
  await signIn(AWA);
});

test('two customers of one device never see each other’s lists, and find their own again', async () => {
  await setFavoriteServicesIds(['water', 'power']);
  await setActionNumber('rate', 3);
  await setFlagOnboarding();
  await hideItem({ itemId: '7', itemName: 'voices', hideUntil: new Date(Date.now() + 60_000) });
  await endSession();
  expect(getFavoriteServicesIds()).toEqual([]);

  await signIn(SERGE);
  expect([getFavoriteServicesIds(), getActionNumber('rate'), getHiddenItemsList('voices')]).toEqual([
    [],
    0,
    [],
  ]);
  expect([getFlagOnboarding(SERGE), getFlagOnboarding(AWA)]).toEqual([0, 1]);
  await setFavoriteServicesIds(['tv']);
  await endSession();

  await signIn(AWA);
  expect(getFavoriteServicesIds()).toEqual(['water', 'power']);
  expect(getActionNumber('rate')).toBe(3);
  expect(getHiddenItemsList('voices')).toHaveLength(1);
});

test('the newest ten numbers of each operation are kept', async () => {
  await addActionRecentContacts('TRANSFER', ['A', 'B', 'C']);
  await addActionRecentContacts('TRANSFER', ['C', 'D']);
  await addActionRecentContacts(
    'TOP_UP',
    Array.from({ length: 12 }, (_, index) => `${index}`),
  );
  expect(getActionRecentContacts('TRANSFER')).toEqual(['C', 'D', 'A', 'B']);
  expect(getActionRecentContacts('TOP_UP')).toEqual(['0', '1', '2', '3', '4', '5', '6', '7', '8', '9']);
  await remember({ msisdn: '' });
  expect(await addActionRecentContacts('TRANSFER', ['A'])).toBe(false);
});

test('writes that overlap lose nothing', async () => {
  await Promise.all([setActionNumber('a', 1), setActionNumber('b', 2), setActionNumber('a', 3)]);
  expect([getActionNumber('a'), getActionNumber('b')]).toEqual([3, 2]);
});

test('an item is hidden until its moment, then forgotten', async () => {
  const item = { itemId: '1', itemName: 'banners' };
  await hideItem({ ...item, hideUntil: new Date(Date.now() - 1) });
  expect(getHiddenItemsList('banners')).toEqual([]);
  await hideItem({ ...item, hideUntil: new Date(Date.now() + 60_000) });
  expect(getHiddenItemsList('banners')).toHaveLength(1);
  expect(JSON.stringify(localStore.peek('HIDDEN_ITEMS_KEY')).match(/banners/g)).toHaveLength(1);
});

test.each(['spoiled', { list: 'spoiled' }, { list: [{ key: AWA, favoritesIdsList: 'spoiled' }] }])(
  'the list %j, which can’t be read, counts as empty and is not overwritten',
  async (spoiled) => {
    await localStore.write('LIST_FAVORITES_IDs_KEY', spoiled);
    expect(getFavoriteServicesIds()).toEqual([]);
    expect(await setFavoriteServicesIds(['tv'])).toBe(false);
    expect(localStore.peek('LIST_FAVORITES_IDs_KEY')).toEqual(spoiled);
  },
);

test('copies of the code that lie open are removed, whoever they belong to', async () => {
  const key = 'LIST_SECRET_CODE__KEY';
  const sealed = { key: AWA, secretCode: { secret: 'x', guard: { credential: 'c', salt: 's' } } };
  const open = { secret: 'x', guard: { credential: 'c' } };
  await localStore.write('SECRET_CODE_KEY_', open);
  await localStore.write(key, { list: [sealed, { key: SERGE, secretCode: open }] });
  await removeOpenCopies();
  expect([localStore.peek(key), localStore.peek('SECRET_CODE_KEY_')]).toEqual([
    { list: [sealed] },
    undefined,
  ]);
  await localStore.remove(key);
});

test('biometric unlock is there again at the next sign-in of its number alone', async () => {
  expect(shouldShowBiometricsAuthSheet()).toBe(true);
  await storeCodeCopy({ em: 'keypad', secret: 'encoded' });
  expect(shouldShowBiometricsAuthSheet()).toBe(false);
  await endSession();
  expect(session.codeCopy).toBeUndefined();

  await signIn(SERGE);
  restoreCodeCopy();
  expect(session.codeCopy).toBeUndefined();
  await signIn(AWA);
  restoreCodeCopy();
  expect(session.codeCopy).toMatchObject({ em: 'keypad', secret: 'encoded' });

  await removeCodeCopy();
  restoreCodeCopy();
  expect(session.codeCopy).toBeUndefined();
});
