// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { expect, test } from 'vitest';
import { LocalStore, localStore } from '@/core/local-store';
import { applyConfiguration } from '@/core/settings';
import { endSession, onRemembered, remember, session } from './session';

test('a new device knows nobody', () => {
  applyConfiguration({ lang: 'ar', list_lang_supported: ['ar'], enable_general_log: false });
  expect(session).toMatchObject({ token: '', msisdn: '', language: 'ar', theme: 0, timestampUpdateCache: 0 });
  expect([session.user, session.firstLaunch, session.collectData]).toEqual([undefined, undefined, undefined]);
});

test('the end of a session leaves the device’s own choices and the number to sign in with', async () => {
  await remember({
    token: 'secret-token',
    refreshToken: 'secret-refresh',
    user: { firstName: 'Awa', token: 'secret-token' },
    msisdn: '2250707070707',
    codeCopy: { secret: 'secret-code' },
    collectData: false,
    timestampUpdateCache: 12,
    awaitedActivation: { msisdn: '2250707070707', since: 1 },
    templates: { WELCOME: 'a customer’s' },
    language: 'ar',
    theme: 2,
  });
  const changes: string[][] = [];
  const stop = onRemembered((changed) => changes.push(changed));
  await endSession();
  stop();

  expect(changes).toHaveLength(1);
  expect(changes[0]).toContain('token');
  expect(session).toMatchObject({
    token: '',
    msisdn: '',
    authMsisdn: '2250707070707',
    // What the customer has refused is no refusal of whoever comes next.
    collectData: undefined,
    templates: undefined,
    language: 'ar',
    theme: 2,
  });
  // What a reload finds on the disk.
  const reloaded = new LocalStore('LOCAL_DB');
  await reloaded.load();
  for (const key of [
    'SELLER_TOKEN_KEY',
    'SELLER_TOKEN_REFRESH_KEY',
    'SELLER_USER_KEY',
    'MSISDN',
    'SECRET_CODE_KEY_',
    'AWAITED_ACTIVATION',
  ]) {
    expect([key, reloaded.peek(key)]).toEqual([key, undefined]);
  }
  expect(reloaded.peek('SELLER_LANGUAGE__KEY')).toBe('ar');
});

test('a value of another kind counts as missing', async () => {
  await localStore.write('SELLER_THEME_KEY', 'dark');
  await localStore.write('SELLER_USER_KEY', '');
  expect([session.theme, session.user]).toEqual([0, undefined]);
});
