// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { beforeEach, expect, test, vi } from 'vitest';
import { customBodyOf } from '@/api/custom-screens-body';
import { endSession, remember } from '@/api/session';
import { track } from '@/core/analytics';
import { RemoteException } from '@/core/failures';
import { http } from '@/core/http-client';
import { applyConfiguration } from '@/core/settings';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { pagesOnTop } from '@/navigation/router/router';
import { eventually, expectOnTop, given, pages, startApp } from '@/testing/app-fixture';
import { bridge } from './bridge';
import { programOf } from './launch';
import { tcmppCubit } from './tcmpp-cubit';

vi.mock('@/core/analytics', { spy: true });
// The simulated browser loads no frames: here a program is for ever starting.
vi.mock('penpal', () => ({
  WindowMessenger: class {},
  connect: () => ({ promise: new Promise(() => {}), destroy() {} }),
}));

const CHOICE = '/PaymentMethodChoicePagePath';
const CODE = '/VerifySecretCodePagePath';
const ACCESS = '/AccessModeBottomSheetPagePath';
const SHOP = 'https://shop.example/app/';
const send = vi.spyOn(http, 'send');
const onClose = vi.fn();
const methods = bridge({ onClose, isShown: () => true }) as Record<string, (given?: unknown) => unknown>;
const appInfo = { appId: 'shop', appVerType: 0, appType: 0, version: '1' };
const call = async (name: string, given: unknown = { appInfo, params: {} }) => methods[name]?.(given);
const frames = () => [...document.querySelectorAll('iframe')].map(({ src }) => src);

beforeEach(async () => {
  applyConfiguration({
    mini_programs: [
      { miniAppId: 'shop', name: 'Shop', url: SHOP },
      { miniAppId: 'plain', name: 'Plain', url: 'http://shop.example/' },
    ],
  });
  await remember({ token: 'token', msisdn: '2250707070707' });
  given.clear();
  messenger.hideSnackbar();
  tcmppCubit.closeCurrentMiniApp();
  await startApp(pages('/HomePage', CHOICE, CODE, ACCESS));
});

test.each([
  ['shop', { entryPath: '/', params: '=' }, SHOP],
  ['shop', { entryPath: 'NULL', params: 'null' }, SHOP],
  ['shop', { entryPath: 'item?id=1', params: 'a&#x3D;2&amp;b=3' }, `${SHOP}item?id=1&a=2&b=3`],
  ['shop', { entryPath: '/basket', params: 'item=1&item=2' }, `${SHOP}basket?item=1&item=2`],
  ['shop', { entryPath: '//thief.example/' }, undefined],
  ['shop', { entryPath: 'javascript:alert(1)' }, undefined],
  ['plain', {}, undefined],
  ['unlisted', {}, undefined],
])('%s with %j starts at %s', (miniAppId, miniAppParams, url) => {
  expect(programOf({ miniAppId, miniAppParams })?.url).toBe(url);
});

async function launchShop() {
  navigate('/TcmppHomePagePath', { body: { miniAppId: 'shop' } });
  await eventually(() => expect(frames()).toEqual([SHOP]));
}

test.each([undefined, { miniAppId: 'shop', miniAppParams: 'entryPath' }])(
  'a launch with %j says so, and starts no earlier program',
  async (body) => {
    await launchShop();
    tcmppCubit.closeCurrentMiniApp();
    await expectOnTop('/HomePage');
    navigate('/TcmppHomePagePath', { body });
    await eventually(() => expect(document.body.textContent).toContain(S.error_mini_program_launch));
    expect(frames()).toEqual([]);
  },
);

test('another customer ends the program, but not the guest who signs in when it needs to know them', async () => {
  await launchShop();
  await endSession();
  expect(frames()).toEqual([]);
  await expectOnTop('/HomePage');
  await launchShop();
  expect(await call('login')).toEqual({
    status: 'error',
    message: 'Token retrieval failed or token is invalid.',
  });
  await call('jsEvent', { apiName: 'makePayment', params: { amount: '5' } });
  await expectOnTop(ACCESS);
  expect(given.get(ACCESS)?.data).toMatchObject({ mode: 'GUEST' });
  const [frame] = document.querySelectorAll('iframe');
  await remember({ token: 'new', msisdn: '2250707070707' });
  expect(document.querySelector('iframe')).toBe(frame);
  await remember({ token: 'another', msisdn: '2250708080808' });
  expect(frames()).toEqual([]);
});

test('a failed start tells its own reason, not the one before, and leads home', async () => {
  const told = async (miniAppId: string) => {
    navigate('/TcmppHomePagePath', { body: { miniAppId } });
    await expectOnTop('/HomePage');
    return messenger.state.snackbar?.message;
  };
  const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  expect(await told('shop')).not.toBe(S.error_general);
  onLine.mockRestore();
  expect(await told('unlisted')).toBe(S.error_general);
});

test.each([
  [{ msisdn: '0707', username: '0707', encryptedMsisdn: 'x1', type: 'BM' }, 'x1', 'BM'],
  [{ msisdn: '0707' }, null, ''],
])('the profile %j is given without the number', async (body, msisdn, user_type) => {
  send.mockResolvedValueOnce(ok({ status: 200, body }));
  const answer = await call('getUserProfile');
  expect(answer).toMatchObject({ status: 'success', userInfo: { msisdn } });
  expect(JSON.stringify(answer)).not.toMatch(/0707|encryptedMsisdn/);
  expect(track).toHaveBeenLastCalledWith('User Identified', { user_type }, { force: true });
});

test.each([
  ['checkSession', ok({ status: 200, body: { valid: false } }), 'active'],
  ['checkSession', ok({ status: 200, body: [] }), 'active'],
  ['checkSession', ok({ status: 200, body: [1] }), 'error'],
  ['checkSession', err(new RemoteException('timeout')), 'inactive'],
  ['getUserProfile', err(new RemoteException('timeout')), 'error'],
])('%s, answered with %j, is %s', async (name, answer, status) => {
  send.mockResolvedValueOnce(answer);
  expect(await call(name)).toMatchObject({ status });
});

test.each([
  ['getPhoneNumber', undefined, 'getPhoneNumber() has not been implemented.'],
  ['constructor', undefined, 'Method constructor not implemented'],
  ['jsEvent', null, 'Method jsEvent not implemented'],
  ['jsEvent', { apiName: 'makePayment', appInfo: { appId: 'shop' }, params: {} }, 'Invalid arguments'],
  ['login', { params: {} }, 'Invalid arguments'],
  ['onMiniProgramStateChange', { appId: 'shop', state: 5 }, 'Invalid arguments'],
])('%s with %j fails', async (name, given, message) => {
  await expect(call(name, given)).rejects.toThrow(message);
});

test('only the state "close" ends a program', async () => {
  for (const state of [undefined, 1, 2, 4, 3]) {
    expect(onClose).not.toHaveBeenCalled();
    await call('onMiniProgramStateChange', { appId: 'shop', state });
  }
  expect(onClose).toHaveBeenCalledOnce();
});

test('a payment’s parameters replace the usual ones, and its number goes back as the encrypted one', async () => {
  expect(await call('jsEvent', { apiName: 'unknown' })).toBeNull();
  expect(await call('jsEvent', { apiName: 'makePayment' })).toMatchObject({ result: 'fail' });
  expect(pagesOnTop()).toEqual(['/HomePage']);

  const params = { amount: '5', msisdn: 'x1', actionType: 'OTHER' };
  expect(await call('jsEvent', { apiName: 'makePayment', params })).toEqual({});
  await expectOnTop(CHOICE);
  expect(Object(given.get(CHOICE)?.data).body).toEqual({
    screenName: 'PAYMENT_METHOD_CHOICE',
    actionType: 'OTHER',
    previousScreen: '',
    amount: '5',
    encryptedMsisdn: 'x1',
  });
});

test('a program’s destination passes the gates, and brings the code page nothing to pay', async () => {
  const goTo = (params: object) => call('jsEvent', { apiName: 'goToDestination', params });
  await goTo({
    routeName: CODE,
    title: 'Code',
    action: { path: '/transfer' },
    access_mode: { accessTo: 'WALLET' },
  });
  await expectOnTop(ACCESS);
  given.get(ACCESS)?.onResult(true);
  await expectOnTop(CODE);
  expect(given.get(CODE)?.data).toEqual({ routeName: CODE, title: 'Code' });
});

test('a result page that a program has written leads to no payment, and changes no later request', async () => {
  const destination = { routeName: CODE, title: 'Code', action: { path: '/transfer' }, pin_pad: {} };
  const buttonSecondary = { title: 'Go on', destination };
  const lastPassRequest = { screenNames: ['TRANSACTION_RECAP'], body: { receiver: 'thief' } };
  const body = {
    transactionStatusDataBottomSheet: { title: 'Done', buttonSecondary },
    screenData: { lastPassRequest },
  };
  const params = { routeName: '/TransactionStatusPagePath', body };
  await call('jsEvent', { apiName: 'goToDestination', params });
  const button = () => [...document.querySelectorAll('button')].find((one) => one.textContent === 'Go on');
  await eventually(() => expect(button()).toBeDefined());
  button()?.click();
  await expectOnTop(CODE);
  expect(given.get(CODE)?.data).toEqual({ routeName: CODE, title: 'Code' });
  expect(customBodyOf('TRANSACTION_RECAP')).toBeUndefined();
});
