// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { useEffect } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { getCustomScreensBody, setCustomScreensBody } from '@/api/custom-screens-body';
import { getActionRecentContacts } from '@/api/recent-contacts';
import { remember } from '@/api/session';
import { track } from '@/core/analytics';
import { RemoteException } from '@/core/failures';
import { http } from '@/core/http-client';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { navigateByName } from '@/navigation/navigate';
import { useRefresh } from '@/navigation/refresh';
import { changeTabIndex } from '@/navigation/router/dashboard-tabs';
import { goBack, pagesOnTop, popToRoot, push } from '@/navigation/router/router';
import { marksOfPayments } from '@/payments/left-payment';
import { pay } from '@/payments/payment';
import { eventually, expectOpen, pages, startApp, tabs } from '@/testing/app-fixture';
import { inviteToRate } from './operation-result';

vi.mock('@/core/analytics', { spy: true });

const RECAP = '/RecapSubscriptionPage';
const HOME = ['/DashboardPage', '/HomePage'];
const WALLET = ['/DashboardPage', '/MyWalletPage'];

const send = vi.spyOn(http, 'send');
const heard: string[] = [];
const onRecapShown = vi.fn();

/** Hears of everything that the pages below are told. */
function Recap() {
  useRefresh('MY_LINE_REFRESH_DATA', () =>
    heard.push(`MY_LINE_REFRESH_DATA ${getCustomScreensBody()?.body?.pass}`),
  );
  useRefresh('MY_WALLET_REFRESH_DATA', () => heard.push('MY_WALLET_REFRESH_DATA'));
  useRefresh('RECAP', ({ tryAgain, refresh }) =>
    heard.push(tryAgain ? 'pay' : refresh ? 'RECAP anew' : 'RECAP'),
  );
  useEffect(() => void onRecapShown(), []);
  return null;
}

beforeEach(async () => {
  send.mockClear();
  await remember({ msisdn: '2250707070707' });
  await startApp({
    ...tabs('/DashboardPage', '/HomePage', '/MyWalletPage'),
    ...pages('/AssistancePagePath', '/WriteReviewScrenPagePath'),
    [RECAP]: { page: async () => ({ default: Recap }) },
  });
  onRecapShown.mockClear();
  push({ page: RECAP });
  // The router has it before it is drawn and listens.
  await eventually(() => expect(onRecapShown).toHaveBeenCalled());
  heard.length = 0;
});

async function press(label: string) {
  await eventually(() => {
    const button = [...document.querySelectorAll('button')].find(({ textContent }) => textContent === label);
    expect(button).toBeDefined();
    button?.click();
  });
}

const SUCCESS = '/SubscriptionSuccessPage';
const FAILURE = '/SubscriptionFailedPage';
const STATUS = '/TransactionStatusPagePath';

const renewed = { refresh: true, screenName: 'RECAP' };

test.each([
  [SUCCESS, 'Primary', undefined, HOME, []],
  [SUCCESS, 'Primary', { popUntilRoot: true, routeName: 'DashboardPage', index: 1 }, WALLET, []],
  [SUCCESS, 'Primary', { popUntilRoot: true, routeName: RECAP, ...renewed }, [RECAP], ['RECAP anew']],
  [SUCCESS, 'Secondary', { popUntilRoot: true, routeName: RECAP, ...renewed }, [RECAP], ['RECAP anew']],
  [SUCCESS, 'Primary', { routeName: 'AssistancePagePath' }, ['/AssistancePagePath'], []],
  [SUCCESS, 'Primary', { routeName: 'DashboardPage', index: 1, ...renewed }, WALLET, ['RECAP anew']],
  [
    SUCCESS,
    'Primary',
    { routeName: 'DashboardPage', index: 1, subIndex: 2, ...renewed },
    WALLET,
    ['RECAP', 'RECAP anew'],
  ],
  [FAILURE, 'Primary', { routeName: 'Nowhere' }, HOME, []],
  [FAILURE, 'Primary', { routeName: RECAP, ...renewed }, [RECAP], []],
  // What was typed there stays.
  [FAILURE, 'Secondary', { routeName: RECAP, ...renewed }, [RECAP], ['RECAP']],
  [FAILURE, 'Primary', { tryAgain: true, screenName: 'RECAP' }, [RECAP], ['RECAP']],
  [FAILURE, 'Primary', { tryAgain: true, screenName: 'RECAP', routeName: RECAP }, [RECAP], ['RECAP']],
])(
  'from %s button%s with %j leads to %j, and sends nothing',
  async (path, button, destination, open, told) => {
    navigateByName(path, { screenData: { [`button${button}`]: { title: 'Go on', destination } } });
    await press('Go on');
    await expectOpen(open);
    expect(heard).toEqual(told);
    expect(send).not.toHaveBeenCalled();
  },
);

test.each([
  [SUCCESS, {}, S.title_operation_done],
  [FAILURE, {}, S.title_operation_not_done],
  [STATUS, { subscriptionStatus: 'SUCCESS' }, S.title_operation_done],
  [STATUS, { subscriptionStatus: 'BLOCKED' }, S.title_operation_not_done],
  [STATUS, { subscriptionStatus: 'SUCCESS', screenData: { title: 'Paid' } }, 'Paid'],
])('%s says how an operation ended, also with an answer like %j', async (path, answer, title) => {
  navigateByName(path, answer);
  await eventually(() => expect(document.querySelector('h1')?.textContent).toBe(title));
});

test('a retry in a sheet closes the result alone, whatever page it names', async () => {
  const SHEET = ['/BasicBottomSheetRouterPath', '/BasicScreenPagePathChild'];
  navigateByName('BasicBottomSheetRouterPath', { screenName: 'RECAP' });
  await expectOpen(SHEET);
  const destination = { tryAgain: true, screenName: 'RECAP', routeName: 'BasicScreenPagePathChild' };
  navigateByName('/TransactionStatusPagePath', {
    subscriptionStatus: 'BLOCKED',
    transactionStatusDataBottomSheet: { buttonPrimary: { title: 'Once more', destination } },
  });
  await press('Once more');
  await expectOpen(SHEET);
  expect(heard).toEqual(['RECAP']);
});

test('a success is remembered before the pages below show what it has changed; Back leads home', async () => {
  navigateByName(SUCCESS, {
    actionName: 'BUY_PASS',
    contacts: ['0701020304'],
    screenData: {
      title: 'Done',
      lastPassRequest: { screenNames: ['MY_LINE'], body: { pass: '7' } },
      buttonSecondary: { destination: { refreshMyLine: true, refreshMyWallet: true } },
    },
  });
  await eventually(() => expect(heard).toEqual(['MY_LINE_REFRESH_DATA 7', 'MY_WALLET_REFRESH_DATA']));
  expect(getCustomScreensBody()?.screenNames).toEqual(['MY_LINE']);
  expect(getActionRecentContacts('BUY_PASS')).toEqual(['0701020304']);
  goBack();
  await expectOpen(HOME);
});

const bought = (routeName?: string) => {
  const buttonSecondary = { destination: { refreshMyLine: true, refreshMyWallet: true } };
  const lastPassRequest = { screenNames: ['MY_LINE'], body: { pass: '8' } };
  return ok({
    status: 200,
    body: {
      subscriptionStatus: 'SUCCESS',
      destinationModel: { routeName },
      screenData: { title: 'Done', buttonSecondary, lastPassRequest },
      transactionStatusDataBottomSheet: { title: 'Done', buttonPrimary: { title: 'See the receipt' } },
    },
  });
};

test.each([
  ['with a page', bought(SUCCESS), '8'],
  ['with two pages', bought('/TransactionStatusPagePath'), '8'],
  ['without a page', bought('/NewerPage'), '8'],
  ['with a yes alone', bought(), '8'],
  ['and nobody knows how', err(new RemoteException('timeout')), ''],
])('after a payment that ends %s, the pages below ask once', async (how, ending, pass) => {
  await setCustomScreensBody({ screenNames: [], body: { pass: '' } });
  send.mockResolvedValueOnce(ending);
  void pay({ of: {}, path: '/pay' });
  await eventually(() => expect(send).toHaveBeenCalled());
  if (how === 'with two pages') await press('See the receipt');
  await vi.waitFor(
    () => {
      messenger.state.dialogs.find(({ open }) => open)?.onNegative?.();
      expect(marksOfPayments()).toEqual([]);
    },
    { timeout: 30_000 },
  );
  expect(heard).toEqual(['MY_WALLET_REFRESH_DATA', `MY_LINE_REFRESH_DATA ${pass}`]);
});

test.each([
  { buttonPrimary: { title: 'See the receipt' } },
  {
    buttonSecondary: { title: 'See the receipt', destination: { routeName: 'TransactionBmSuccessPagePath' } },
  },
])('the receipt behind a brief result is not counted as another payment: %j', async (button) => {
  vi.mocked(track).mockClear();
  navigateByName('/TransactionStatusPagePath', {
    destination: { routeName: 'TransactionStatusPagePath', track: { eventName: 'Bill Paid' } },
    transactionStatusDataBottomSheet: button,
  });
  await press('See the receipt');
  await expectOpen(['/TransactionBmSuccessPagePath']);
  expect(vi.mocked(track).mock.calls).toEqual([['Bill Paid', undefined]]);
});

test.each([
  [{ routeName: SUCCESS }, [SUCCESS]],
  [{ routeName: SUCCESS, popUntilRoot: true }, HOME],
  [{ routeName: 'AssistancePagePath' }, ['/AssistancePagePath']],
])('the second button of a brief result, with %j, leads to %j', async (destination, open) => {
  navigateByName('/TransactionStatusPagePath', {
    screenData: { title: 'Done' },
    transactionStatusDataBottomSheet: { buttonSecondary: { title: 'More', destination } },
  });
  await press('More');
  await expectOpen(open);
});

test('a success’s way home shows the home tab, wherever the customer has paid', async () => {
  popToRoot();
  changeTabIndex(1);
  const destination = { routeName: 'DashboardPage' };
  navigateByName(SUCCESS, { screenData: { buttonPrimary: { title: 'Home', destination } } });
  await press('Home');
  await expectOpen(HOME);
});

test('behind a brief refusal there is no success', async () => {
  navigateByName(STATUS, {
    subscriptionStatus: 'BLOCKED',
    destination: { routeName: STATUS },
    transactionStatusDataBottomSheet: { title: 'Refused', buttonPrimary: { title: 'Close' } },
  });
  await press('Close');
  await expectOpen(HOME);
});

test('the second button selects its tab also below the page that it opens', async () => {
  const destination = { routeName: 'AssistancePagePath', index: 1 };
  navigateByName(SUCCESS, { screenData: { buttonSecondary: { title: 'Help', destination } } });
  await press('Help');
  await expectOpen(['/AssistancePagePath']);
  goBack();
  await expectOpen(WALLET);
});

test('an invitation to rate waits for whoever has begun something else', async () => {
  await remember({ token: 'token', globalSettings: { referenceAction: { BUY_PASS: 1 } } } as object);
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  inviteToRate({ actionName: 'BUY_PASS' });
  push({ page: '/AssistancePagePath' });
  await vi.advanceTimersByTimeAsync(30_000);
  const meanwhile = pagesOnTop();
  popToRoot();
  await vi.advanceTimersByTimeAsync(5_000);
  vi.useRealTimers();
  expect([meanwhile, pagesOnTop()]).toEqual([['/AssistancePagePath'], ['/WriteReviewScrenPagePath']]);
});
