// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { beforeEach, expect, test, vi } from 'vitest';
import { remember } from '@/api/session';
import { grantedAccess } from '@/app-state/access';
import { http } from '@/core/http-client';
import { applyConfiguration } from '@/core/settings';
import { S } from '@/l10n/texts';
import '@/navigation/destinations';
import { navigate } from '@/navigation/navigate';
import { pagesOnTop } from '@/navigation/router/router';
import { eventually, expectOnTop, expectOpen, given, pages, startApp } from '@/testing/app-fixture';

const SHEET = '/AccessModeBottomSheetPagePath';
const send = vi.spyOn(http, 'send');

beforeEach(async () => {
  send.mockReset();
  given.clear();
  Object.assign(grantedAccess, { walletAccessGranted: false, lineAccessGranted: false });
  await remember({ token: 'token' });
  await startApp(
    pages(
      '/HomePage',
      '/OpenServiceVuruzPage',
      '/AssistancePagePath',
      '/VerifyPhoneNumberPage',
      '/SelfSubscriptionPagePath',
    ),
  );
  await expectOnTop('/HomePage');
});

const answered = async (body: object) => ok({ status: 200, body });

const press = (label: string) =>
  eventually(() => {
    const button = [...document.querySelectorAll('button')].find(({ textContent }) => textContent === label);
    expect(button).toBeDefined();
    button?.click();
  });

test.each([
  ['WALLET', { verify: true, blocked: true }, true],
  ['WALLET', { verify: false }, false],
  ['LINE', { verify: false }, true],
  ['LINE', {}, true],
  ['LINE', { verify: true }, false],
] as const)('asked once more, the server opens the %s with %j: %s', async (accessTo, body, isGranted) => {
  send.mockResolvedValue(ok({ status: 200, body }));
  const proceed = vi.fn();
  navigate(SHEET, { apiFailed: true, accessTo }, proceed);
  await press('Try again');
  await eventually(() => expect(send).toHaveBeenCalledOnce());
  await expectOnTopNow(isGranted ? '/HomePage' : SHEET);
  expect(proceed).toHaveBeenCalledTimes(isGranted ? 1 : 0);
  expect(grantedAccess).toMatchObject({
    walletAccessGranted: isGranted && accessTo === 'WALLET',
    lineAccessGranted: isGranted && accessTo === 'LINE',
  });
});

const OPEN = 'Open a Brivon Money account now!';
const SIGN_UP = '/SelfSubscriptionPagePath';
const MAY = { enableSelfSubscription: true };

test.each([
  ['HAS_NO_WALLET', MAY, { verify: false }, OPEN, SIGN_UP],
  ['HAS_NO_WALLET', {}, { verify: false, ...MAY }, OPEN, SIGN_UP],
  ['HAS_NO_WALLET', {}, { verify: false }, 'OK', '/HomePage'],
  ['HAS_NO_WALLET', MAY, 'nothing yet', OPEN, SIGN_UP],
  ['OTT', {}, { verify: false }, OPEN, SIGN_UP],
  ['NOT_BM_NOT_BRIVON', MAY, { verify: false }, OPEN, SIGN_UP],
  ['NOT_BM_NOT_BRIVON', {}, { verify: false }, OPEN, '/VerifyPhoneNumberPage'],
] as const)(
  'a wallet closed with %s and %j, of which the server says %j, has the button "%s", which leads to %s',
  async (mode, rule, body, label, page) => {
    send.mockReturnValue(body === 'nothing yet' ? new Promise(() => {}) : answered(body));
    navigate(SHEET, { accessTo: 'WALLET', mode, ...rule });
    await eventually(() => expect(send).toHaveBeenCalledOnce());
    await press(label);
    await expectOnTop(page);
  },
);

test('the form to open an account learns from the sheet who has a line', async () => {
  send.mockReturnValue(answered({ verify: false, userType: 'BRIVON', ...MAY }));
  navigate(SHEET, { accessTo: 'WALLET', mode: 'HAS_NO_WALLET' });
  await press(OPEN);
  await expectOnTop(SIGN_UP);
  expect(given.get(SIGN_UP)?.data).toBe(true);
});

test('whoever has a wallet isn’t told otherwise where the page gives no reason', async () => {
  let lose = () => {};
  send.mockReturnValueOnce(
    new Promise((resolve) => {
      lose = () => resolve(ok({ status: 500, body: {} }));
    }),
  );
  const proceed = vi.fn();
  navigate(SHEET, { accessTo: 'WALLET' }, proceed);
  await eventually(() => expect(send).toHaveBeenCalledOnce());
  expect(document.querySelector('[role="dialog"]')?.textContent).not.toContain(S.title_dont_have_wallet);
  lose();
  send.mockReturnValue(answered({ verify: true }));
  await press('Try again');
  await eventually(() => expect(proceed).toHaveBeenCalledWith(true));
});

test.each([{ verify: true }, { verify: true, blocked: true }])(
  'that form stays when a late answer is %j',
  async (wallet) => {
    let arrive = () => {};
    const arrival = new Promise<void>((resolve) => {
      arrive = resolve;
    });
    send.mockReturnValue(arrival.then(() => answered(wallet)));
    const proceed = vi.fn();
    navigate(SHEET, { accessTo: 'WALLET', mode: 'OTT' }, proceed);
    await press(OPEN);
    await expectOnTop(SIGN_UP);
    arrive();
    await eventually(() => expect(grantedAccess.walletAccessGranted).toBe(true));
    expect(pagesOnTop()).toEqual([SIGN_UP]);
    expect(proceed).not.toHaveBeenCalled();
  },
);

test('whoever has got a wallet since the page was written goes on', async () => {
  send.mockResolvedValue(ok({ status: 200, body: { verify: true } }));
  const proceed = vi.fn();
  navigate(SHEET, { mode: 'BLOCKED' }, proceed);
  await eventually(() => expect(proceed).toHaveBeenCalledWith(true));
  await expectOnTop('/HomePage');
});

test.each([{ accessTo: 'WALLET' }, { mode: 'HAS_NO_WALLET' }] as const)(
  'a guest reads what a wallet is for and gets to sign-in, by the rule %j',
  async (rule) => {
    await remember({ token: '' });
    navigate(SHEET, rule);
    await eventually(() => expect(document.body.textContent).toContain(S.subTitle_guest_mode_my_wallet));
    await press('Sign in');
    await expectOpen(['/VerifyPhoneNumberPage']);
  },
);

test.each([
  [true, true, 'Unblock', '/OpenServiceVuruzPage'],
  [true, false, 'Assistance', '/AssistancePagePath'],
  [false, true, 'Assistance', '/AssistancePagePath'],
])(
  'a blocked wallet has a way back, where it can be unblocked online (%s), and this one too (%s)',
  async (canUnlock, allowUnlockAccount, label, page) => {
    applyConfiguration({ enable_general_log: false, ref_unlock_wallet_account: canUnlock });
    send.mockResolvedValue(ok({ status: 200, body: { verify: true, blocked: true, allowUnlockAccount } }));
    navigate(SHEET, { mode: 'BLOCKED' });
    await press(label);
    await expectOnTop(page);
  },
);

const expectOnTopNow = (path: string) =>
  eventually(() => {
    expect(pagesOnTop()).toEqual([path]);
    expect(document.querySelector('[role="dialog"]')?.textContent ?? '').not.toContain('Try again');
  });
