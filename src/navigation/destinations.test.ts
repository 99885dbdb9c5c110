// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { beforeEach, expect, test, vi } from 'vitest';
import { verifyWallet } from '@/api/access';
import { grantedAccess, resetAccess } from '@/app-state/access';
import { secretCode } from '@/app-state/secret-code';
import { http } from '@/core/http-client';
import { messenger } from '@/design/feedback/messenger';
import { DestinationModel } from '@/entities/destination';
import { S } from '@/l10n/texts';
import { expectOnTop, given, pages, startApp, tabs } from '@/testing/app-fixture';
import { gateMoneyAction, openDestination } from './destinations';
import { pagesOnTop } from './router/router';

const ACCESS = '/AccessModeBottomSheetPagePath';
const PIN_PAD = '/PinPadPagePath';
const TABS = ['/HomePage', '/MyWalletPage', '/MyLinePage', '/MarketPlacePage'];

const destination = (json: object) => DestinationModel.parse(json);
const access = (accessTo: string, enable = false) => ({ access_mode: { accessTo, enable } });

const send = vi.spyOn(http, 'send');

beforeEach(async () => {
  given.clear();
  send.mockReset();
  resetAccess();
  await startApp({
    ...tabs('/DashboardPage', ...TABS),
    ...pages(ACCESS, PIN_PAD, '/WalletPayPath', '/SearchPagePath'),
  });
  await expectOnTop('/DashboardPage', '/HomePage');
});

const grantAccess = () => {
  const sheet = given.get(ACCESS);
  sheet?.onResult(true);
  sheet?.close();
};

test('the access sheet comes first, then the partner’s token, then the page', async () => {
  send.mockResolvedValue(ok({ status: 200, body: { access_token: 'secret' } }));
  openDestination(
    destination({
      routeName: 'WalletPayPath',
      ...access('WALLET'),
      withAuth: 'true',
      action: { path: '/token?a=1&amp;b=2' },
    }),
  );
  await expectOnTop(ACCESS);
  expect(send).not.toHaveBeenCalled();
  grantAccess();
  await expectOnTop('/WalletPayPath');
  expect(send.mock.calls[0]?.[0].path).toBe('/public/token?a=1&b=2');
  expect(given.get('/WalletPayPath')?.data).toMatchObject({ specificToken: 'secret' });
});

test('a guest who goes to sign in isn’t let through yet', async () => {
  openDestination(destination({ routeName: 'WalletPayPath', ...access('LINE') }));
  await expectOnTop(ACCESS);
  given.get(ACCESS)?.onResult(false);
  given.get(ACCESS)?.close();
  await expectOnTop('/DashboardPage', '/HomePage');
});

test('what one page learns of the wallet holds on the pages from before', async () => {
  const pin_pad = { isWallet: 'true', mode: 'WRITE' };
  const old = destination({ ...access('WALLET'), pin_pad });
  const pay = () => gateMoneyAction(old, () => {});
  send.mockResolvedValueOnce(ok({ status: 200, body: { verify: true, blocked: true } }));
  await verifyWallet();
  send.mockResolvedValueOnce(ok({ status: 200, body: { verify: true } }));
  await verifyWallet();
  pay();
  await expectOnTop(PIN_PAD);
  given.get(PIN_PAD)?.close();
  send.mockResolvedValueOnce(ok({ status: 200, body: { verify: false } }));
  await verifyWallet();
  pay();
  await expectOnTop(ACCESS);
});

test('access granted earlier, or not asked for, opens the page at once', async () => {
  grantedAccess.lineAccessGranted = true;
  for (const rule of [access('LINE'), access('WALLET', true), {}]) {
    openDestination(destination({ routeName: 'WalletPayPath', ...rule }));
    await expectOnTop('/WalletPayPath');
    given.get('/WalletPayPath')?.close();
    await expectOnTop('/DashboardPage', '/HomePage');
  }
});

test.each([
  [{ line: '2' }, 'LIST'],
  [{ screenName: 'OTHER' }, 'OTHER'],
])('the request %j of a page named LIST asks for %s', async (body, screenName) => {
  openDestination(destination({ routeName: 'WalletPayPath', screenName: 'LIST', body }));
  await expectOnTop('/WalletPayPath');
  expect(given.get('/WalletPayPath')?.data).toMatchObject({
    screenName: 'LIST',
    body: { ...body, screenName },
  });
});

test.each([
  ['/PageOfNextYear', S.label_newer_version],
  ['', undefined],
])('a tap that leads to "%s" is answered with %j', async (routeName, message) => {
  messenger.hideSnackbar();
  openDestination(destination({ routeName }));
  expect(messenger.state.snackbar?.message).toBe(message);
});

test('a destination to the dashboard goes back to the tab that it names', async () => {
  openDestination(destination({ routeName: '/SearchPagePath' }));
  await expectOnTop('/SearchPagePath');
  openDestination(destination({ routeName: 'DashboardPage', index: '3', subIndex: '1' }));
  await expectOnTop('/DashboardPage', '/MarketPlacePage');
});

const CODE = { em: 'e', secret: 'held' };

test.each([
  ['none is asked for', {}, {}],
  ['it is no wallet action', { isWallet: 'false', blocked: 'true', mode: 'READ' }, {}],
  ['there is no wallet', { isWallet: 'true' }, 'HAS_NO_WALLET'],
  ['the wallet is blocked', { isWallet: 'true', accessWallet: 'true', blocked: 'true' }, 'BLOCKED'],
  ['a code is held', { isWallet: 'true', accessWallet: 'true', mode: 'READ' }, CODE],
])('the secret code of a money action, when %s', async (_, pin_pad, expected) => {
  secretCode.hold(CODE);
  const proceed = vi.fn();
  gateMoneyAction(destination({ ...access('WALLET', true), pin_pad }), proceed);
  if (typeof expected === 'object') {
    expect(proceed.mock.calls).toEqual([[expected]]);
    expect(pagesOnTop()).toEqual(['/DashboardPage', '/HomePage']);
  } else {
    await expectOnTop(ACCESS);
    expect(given.get(ACCESS)?.data).toMatchObject({ mode: expected });
    expect(proceed).not.toHaveBeenCalled();
  }
});

test('whoever has unlocked the wallet can pay on a page that still says it is blocked', () => {
  secretCode.hold(CODE);
  grantedAccess.walletUnlocked = true;
  const proceed = vi.fn();
  const pin_pad = { isWallet: 'true', accessWallet: 'true', blocked: 'true', mode: 'READ' };
  gateMoneyAction(destination({ ...access('WALLET', true), pin_pad }), proceed);
  expect(proceed).toHaveBeenCalledWith(CODE);
});

test('a new secret code comes from the pad; leaving the pad ends the action', async () => {
  secretCode.hold(CODE);
  const proceed = vi.fn();
  const pin_pad = { isWallet: 'true', accessWallet: 'true', mode: 'WRITE' };
  gateMoneyAction(destination({ ...access('WALLET', true), pin_pad }), proceed);
  await expectOnTop(PIN_PAD);
  given.get(PIN_PAD)?.onResult({});
  expect(proceed).not.toHaveBeenCalled();
  given.get(PIN_PAD)?.onResult({ em: 'e', secret: 'new' });
  expect(proceed.mock.calls).toEqual([[{ em: 'e', secret: 'new' }]]);
});

test('a wallet that the server couldn’t check before, and now has found, is one to pay from', async () => {
  const proceed = vi.fn();
  const pin_pad = { isWallet: 'true', accessWallet: 'false', mode: 'WRITE' };
  gateMoneyAction(destination({ access_mode: { accessTo: 'WALLET', apiFailed: 'true' }, pin_pad }), proceed);
  await expectOnTop(ACCESS);
  grantedAccess.walletAccessGranted = true;
  grantAccess();
  await expectOnTop(PIN_PAD);
});

test('a money action without an access rule asks for access to the wallet first', async () => {
  const proceed = vi.fn();
  gateMoneyAction(destination({}), proceed);
  await expectOnTop(ACCESS);
  expect(proceed).not.toHaveBeenCalled();
  grantAccess();
  expect(proceed).toHaveBeenCalledOnce();
});
