// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { verifyWallet } from '@/api/access';
import { remember } from '@/api/session';
import { grantedAccess, resetAccess } from '@/app-state/access';
import type { Outcome } from '@/core/failures';
import { type Answer, http } from '@/core/http-client';
import { refreshAndWait, refreshPage, useRefresh } from '@/navigation/refresh';
import { showNewBalances } from '@/payments/show-result';
import { eventually, expectOnTop, given, pages, startApp } from '@/testing/app-fixture';
import { OrgCardSBalanceV2, OrgCardSBalanceWelcomeV2 } from './view';

const ACCESS = '/AccessModeBottomSheetPagePath';

const send = vi.spyOn(http, 'send');
const answers = (org1: object) =>
  send.mockResolvedValueOnce(ok({ status: 200, body: { organisms: { org1 } } }));
const tap = (label: string) =>
  eventually(() => {
    const buttons = [...document.querySelectorAll('button')];
    const button = buttons.find((one) => `${one.textContent}${one.ariaLabel}`.includes(label));
    expect(button).toBeDefined();
    button?.click();
  });
const expectText = (text: string) => eventually(() => expect(document.body.textContent).toContain(text));

const walletCard = {
  thumbnail: { value: 'atom_primaryicon_brivonmoney_outlined.svg' },
  action: {
    path: '/balance',
    body: { walletId: 'main' },
    destinationModel: { access_mode: { enable: 'true' } },
  },
};
const wallet = {
  '/Wallet': { page: async () => ({ default: () => <OrgCardSBalanceV2 json={walletCard} /> }) },
};

test('a guest gets on from a card that reads no balance', async () => {
  await startApp({
    '/HomePage': { page: async () => ({ default: () => <OrgCardSBalanceWelcomeV2 json={{}} /> }) },
    ...pages(ACCESS),
  });
  await tap('Sign in');
  await expectOnTop(ACCESS);
  expect(given.get(ACCESS)?.data).toEqual({ accessTo: 'WALLET' });
  given.clear();
});

test('the card opens with the access that the sheet grants, and reads its balance under either name', async () => {
  const access_mode = { accessTo: 'WALLET', enable: 'false', apiFailed: 'true' };
  const json = { access_mode, action: { path: '/balance', destinationModel: { access_mode } } };
  await remember({ token: 'token' });
  await startApp({
    '/HomePage': { page: async () => ({ default: () => <OrgCardSBalanceWelcomeV2 json={json} /> }) },
    ...pages(ACCESS),
    ...wallet,
  });
  await tap('Open a Brivon Money account');
  await expectOnTop(ACCESS);
  grantedAccess.walletAccessGranted = true;
  given.get(ACCESS)?.close();
  given.get(ACCESS)?.onResult(true);

  answers({ amount: { value: '900' } });
  await tap('Show');
  await expectText('900');
  // The refresh tells nothing, so the balance is read as after a tap.
  answers({});
  answers({ walletBalance: { value: '400' } });
  refreshPage('MY_WALLET_REFRESH_DATA');
  await expectText('400');

  // After a payment, the sum from before it isn't shown for as long as that takes.
  let arrive = () => {};
  const late = new Promise<Outcome<Answer>>((resolve) => {
    arrive = () => resolve(ok({ status: 200, body: { organisms: { org1: { amount: { value: '300' } } } } }));
  });
  send.mockReturnValueOnce(late).mockReturnValueOnce(late);
  showNewBalances({});
  await eventually(() => expect(document.body.textContent).not.toContain('400'));
  arrive();
  await expectText('300');
});

const reloadHome = vi.fn();
function HomeBefore() {
  useRefresh('WELCOME', reloadHome);
  return <OrgCardSBalanceWelcomeV2 json={{ access_mode: { accessTo: 'WALLET', enable: 'false' } }} />;
}

test('the card opens, and home is asked for anew, when another page learns of an open wallet', async () => {
  resetAccess();
  await startApp({ '/HomePage': { page: async () => ({ default: HomeBefore }) } });
  await expectText('Open a Brivon Money account');
  send.mockResolvedValueOnce(ok({ status: 200, body: { verify: true } }));
  await verifyWallet();
  await tap('Show');
  expect(reloadHome).toHaveBeenCalledOnce();
});

test('the card is open to whoever has unlocked the wallet, though the page still says it is blocked', async () => {
  grantedAccess.walletUnlocked = true;
  const pin_pad = { isWallet: 'true', accessWallet: 'true', blocked: 'true' };
  const json = { access_mode: { enable: 'true' }, action: { destinationModel: { pin_pad } } };
  await startApp({
    '/HomePage': { page: async () => ({ default: () => <OrgCardSBalanceWelcomeV2 json={json} /> }) },
  });
  await tap('Show');
});

test('the wallet’s card asks without the code on opening and at each signal, and shows only what was revealed', async () => {
  send.mockClear();
  answers({ amount: { value: '111' } });
  await remember({ token: 'token' });
  await startApp(wallet);
  await eventually(() => expect(send).toHaveBeenCalledOnce());
  // The card is dark in the light theme too.
  expect(document.querySelector('img[src*=brivonmoney_outlined]')?.getAttribute('src')).toContain('/dark/');
  answers({ amount: { value: '222' } });
  await refreshAndWait('REFRESH_MY_WALLET_BALANCE');
  expect(send.mock.calls.map(([{ body }]) => body)).toEqual([{ walletId: 'main' }, { walletId: 'main' }]);

  answers({ amount: { value: '333' } });
  await tap('Show');
  await expectText('333');
  answers({ amount: { value: '444', currency: 'XOF', key: 'FCFA' } });
  await refreshAndWait('MY_WALLET_REFRESH_DATA');
  await expectText('444');
  expect(send).toHaveBeenCalledTimes(4);
});
