// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { beforeEach, expect, test, vi } from 'vitest';
import { remember } from '@/api/session';
import { secretCode } from '@/app-state/secret-code';
import { RemoteException } from '@/core/failures';
import { http } from '@/core/http-client';
import { applyConfiguration } from '@/core/settings';
import { S } from '@/l10n/texts';
import { openPage } from '@/navigation/destinations';
import { refreshAndWait, refreshPage } from '@/navigation/refresh';
import { changeTabIndex } from '@/navigation/router/dashboard-tabs';
import { goBack, pagesOnTop, push } from '@/navigation/router/router';
import { registerRoutes } from '@/navigation/routes';
import { eventually, expectOnTop, expectOpen, given, pages, startApp, tabs } from '@/testing/app-fixture';

const keypad = vi.hoisted(() => vi.fn(() => null));
vi.mock('@/templates/pin-pad/pin-pad-page', () => ({ PinPadPage: keypad }));

const PIN_PAD = '/PinPadPagePath';
const COVER = '/RecapSubscriptionPage';
const HOME = ['/DashboardPage', '/HomePage'];
const WALLET = ['/DashboardPage', '/MyWalletPage'];
const CODE = { em: 'e', secret: '0a37' };

const send = vi.spyOn(http, 'send');
const expectText = (text: string) =>
  eventually(() =>
    expect(document.querySelector('main')?.textContent?.replaceAll('\u00a0', ' ')).toContain(text),
  );
const expectAsked = (body: object) =>
  eventually(() => expect(asked('/screens/data').at(-1)?.[0].body).toEqual(body));
const asked = (path: string) => send.mock.calls.filter(([request]) => request.path === path);

/** What the server says of the customer's wallet. */
let wallet: object;

beforeEach(async () => {
  applyConfiguration({ enable_general_log: false, ref_unlock_wallet_account: true });
  given.clear();
  secretCode.drop();
  send.mockReset().mockImplementation(async ({ path }) => {
    const body = {
      '/wallet/verify': wallet,
      '/templates': { MY_WALLET: btoa('{}') },
      '/screens/data': {},
    }[path];
    return ok({ status: 200, body });
  });
  await remember({ token: 'token', templates: undefined });
  const { '/MyWalletPage': _, ...others } = tabs(
    '/DashboardPage',
    '/HomePage',
    '/MyWalletPage',
    '/MyLinePage',
  );
  await startApp({ ...others, ...pages(PIN_PAD, COVER) });
  await expectOpen(HOME);
});

test.each([
  ['no wallet', { verify: false }, 'please visit a Brivon Money point'],
  ['no wallet, and may open one', { enableSelfSubscription: true }, 'Open a Brivon Money account now!'],
  ['a blocked wallet', { verify: true, blocked: true, message: 'Three tries' }, 'Three triesAssistance'],
  ['one that can be unblocked here', { verify: true, blocked: true, allowUnlockAccount: true }, 'Unblock'],
])('customers with %s see why, also offline, and are asked for no code', async (_, verification, text) => {
  wallet = verification;
  changeTabIndex(1);
  await expectText(text);
  expect(pagesOnTop()).toEqual(WALLET);

  // Back after a long absence, on a phone that has just woken up.
  send.mockResolvedValue(err(new RemoteException('timeout')));
  refreshPage('BACK_AFTER_LONG');
  dispatchEvent(new Event('online'));
  expect(asked('/wallet/verify')).toHaveLength(2);
  await new Promise((resolve) => setTimeout(resolve));
  await expectText(text);
  // The tab is shown again.
  await refreshAndWait('VERIFY_WALLET');
  await expectText(text);
});

test('guests are invited to sign in, without a question to the server', async () => {
  await remember({ token: undefined });
  changeTabIndex(1);
  await expectText('Sign in');
  expect(send).not.toHaveBeenCalled();
});

test('the wallet opens with the secret code, and closes when that is no longer held', async () => {
  wallet = { verify: true };
  changeTabIndex(1);
  await expectOnTop(PIN_PAD);
  given.get(PIN_PAD)?.close();
  given.get(PIN_PAD)?.onResult({});
  await expectOpen(HOME);
  given.delete(PIN_PAD);

  refreshPage('VERIFY_WALLET');
  await eventually(() => expect(asked('/wallet/verify')).toHaveLength(2));
  changeTabIndex(1);
  refreshPage('VERIFY_WALLET');
  await expectOnTop(PIN_PAD);
  // One keypad at a time.
  await refreshAndWait('VERIFY_AND_RFRESEH_WALLET');
  given.get(PIN_PAD)?.close();
  secretCode.hold(CODE);
  given.get(PIN_PAD)?.onResult(CODE);
  await expectText(S.label_brivon_money);
  await expectAsked({ screenName: 'MY_WALLET', ...CODE });
  expect(asked('/screens/data')).toHaveLength(1);

  refreshPage('VERIFY_WALLET');
  await eventually(() => expect(asked('/screens/data')).toHaveLength(2));
  expect(pagesOnTop()).toEqual(WALLET);

  // A payment has brought a newer code since.
  secretCode.hold({ ...CODE, em: 'd' });
  refreshPage('VERIFY_WALLET');
  await eventually(() => expect(asked('/screens/data')).toHaveLength(3));
  await refreshAndWait('MY_WALLET_REFRESH_DATA');
  expect(asked('/screens/data')).toHaveLength(4);

  const savings = { screenName: 'MY_WALLET', walletId: 'savings' };
  refreshPage('MY_WALLET', { body: savings });
  const newerCode = { ...CODE, em: 'f' };
  secretCode.hold(newerCode);
  refreshPage('VERIFY_WALLET');
  await eventually(() => expect(asked('/wallet/verify')).toHaveLength(7));
  await expectAsked(savings);
  // The way to a payment without an answer leads to the account that it was made from.
  refreshPage('MY_WALLET');
  await expectAsked({ screenName: 'MY_WALLET', ...newerCode });

  // What has been paid since was paid with the newest one: the older keypad may be too old by now.
  const newestCode = { ...CODE, em: 'g' };
  secretCode.hold(newestCode);
  refreshPage('MY_WALLET_REFRESH_DATA');
  await expectAsked({ screenName: 'MY_WALLET', ...newestCode });

  // Under a page that lies over it, it closes too, and asks for the code when that has gone.
  push({ page: COVER });
  await expectOpen([COVER]);
  secretCode.drop();
  refreshPage('REFRESH_MY_WALLET');
  goBack();
  await expectOnTop(PIN_PAD);
});

test('only Back leads home from the keypad: who is led to the wallet meanwhile is asked once more', async () => {
  wallet = { verify: true };
  registerRoutes({ [PIN_PAD]: { page: () => import('@/features/secret-code/pin-pad-route') } });
  changeTabIndex(1);
  await eventually(() => expect(keypad).toHaveBeenCalled());
  let answer = () => {};
  send.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = () => resolve(ok({ status: 200, body: wallet }));
    }),
  );
  refreshPage('VERIFY_WALLET');
  goBack();
  answer();
  // A moment before the wallet leads home, something else about it has changed.
  await expectOpen(WALLET);
  refreshPage('VERIFY_WALLET');
  await expectOpen(HOME);

  keypad.mockClear();
  changeTabIndex(1);
  refreshPage('VERIFY_WALLET');
  await eventually(() => expect(keypad).toHaveBeenCalled());
  goBack();
  // Before the wallet has led home, which it does a moment later.
  changeTabIndex(2);
  await new Promise((resolve) => setTimeout(resolve, 400));
  expect(pagesOnTop()).toEqual(['/DashboardPage', '/MyLinePage']);

  keypad.mockClear();
  changeTabIndex(1);
  refreshPage('VERIFY_WALLET');
  await eventually(() => expect(keypad).toHaveBeenCalled());
  openPage({ routeName: '/DashboardPage', index: 1 });
  expect(pagesOnTop()).toEqual(WALLET);
  await expectOpen([PIN_PAD]);
});

test.each([
  ['whoever looks at it is led home', 1, HOME],
  ['nobody is led away from another tab', 2, ['/DashboardPage', '/MyLinePage']],
])('a wallet whose code is over closes: %s', async (_, tab, open) => {
  wallet = { verify: true };
  secretCode.hold(CODE);
  changeTabIndex(1);
  await expectText(S.label_brivon_money);
  changeTabIndex(tab);
  refreshPage('REFRESH_MY_WALLET');
  await expectOpen(open);
  secretCode.drop();
  changeTabIndex(1);
  refreshPage('VERIFY_WALLET');
  await expectOnTop(PIN_PAD);
});

test('an open wallet says that it may be out of date when the server can’t be asked', async () => {
  wallet = { verify: true };
  secretCode.hold(CODE);
  changeTabIndex(1);
  await expectText(S.label_brivon_money);
  await refreshAndWait('MY_WALLET_REFRESH_DATA');
  send.mockResolvedValue(err(new RemoteException('timeout')));
  refreshPage('VERIFY_WALLET');
  await expectText(S.noInternetException);
});

test('a wallet that couldn’t be asked for opens once the network is back', async () => {
  wallet = { verify: true };
  secretCode.hold(CODE);
  send.mockResolvedValueOnce(err(new RemoteException('timeout')));
  changeTabIndex(1);
  await expectText(S.label_btn_try_again);
  dispatchEvent(new Event('online'));
  await expectText(S.label_brivon_money);
});

test('whoever has typed a code that the page is refused with reads why, and is asked again by their own tap', async () => {
  wallet = { verify: true };
  const answer = send.getMockImplementation();
  send.mockImplementation(async (request) => {
    if (request.path !== '/screens/data') return answer?.(request) ?? ok({ status: 204, body: null });
    secretCode.drop();
    const serverError = { businessCode: 'LIMIT', message: 'Too many questions' };
    return err(new RemoteException('serverDefined', { httpStatus: 429, serverError }));
  });
  secretCode.hold(CODE);
  changeTabIndex(1);
  // The one from before may just be too old.
  await expectOnTop(PIN_PAD);
  given.get(PIN_PAD)?.close();
  secretCode.hold(CODE);
  given.get(PIN_PAD)?.onResult(CODE);
  await expectText('Too many questions');
  expect(pagesOnTop()).toEqual(WALLET);
  const retry = [...document.querySelectorAll('button')].find(
    (one) => one.textContent === S.label_btn_try_again,
  );
  retry?.click();
  await expectOnTop(PIN_PAD);
});

test('an account that can’t be shown keeps nobody from the main one', async () => {
  wallet = { verify: true };
  secretCode.hold(CODE);
  changeTabIndex(1);
  await expectAsked({ screenName: 'MY_WALLET', ...CODE });
  await expectText(S.label_brivon_money);
  send.mockResolvedValueOnce(err(new RemoteException('timeout')));
  const savings = { screenName: 'MY_WALLET', walletId: 'savings' };
  refreshPage('MY_WALLET', { body: savings });
  await expectAsked(savings);
  await expectText(S.label_btn_try_again);
  // The tab is shown again.
  refreshPage('VERIFY_WALLET');
  await expectAsked({ screenName: 'MY_WALLET', ...CODE });
});
