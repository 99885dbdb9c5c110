// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { beforeAll, beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { getUserInf } from '@/api/account';
import { endSession, remember, session } from '@/api/session';
import { grantedAccess, isGuest } from '@/app-state/access';
import { applyConfiguration } from '@/core/settings';
import { S } from '@/l10n/texts';
import { connectSandbox } from '@/testing/sandbox';
import { planFaults } from '../../../sandbox/kit/faults';
import { findOrAddCustomer } from '../../../sandbox/operator/customers';
import '../../../sandbox/operator/global';
import '../../../sandbox/operator/session-calls';
import { eventually, expectOnTop, flow, given, pages, startApp, tabs } from '@/testing/app-fixture';
import { openSession } from '../../../sandbox/operator/sessions';
import { navigate } from '../navigate';
import { refreshPage, signalsSoFar, wasSentSince } from '../refresh';
import { openTab } from '../router/dashboard-tabs';
import { goBack, pagesOnTop, resetTo } from '../router/router';
import { Signal } from '../signals';
import { hasPendingLink, watchLinks } from './links';
import { openNotified } from './notified-destination';

const ACCESS = '/AccessModeBottomSheetPagePath';
const TABS = ['/HomePage', '/MyWalletPage', '/MyLinePage', '/MarketPlacePage'];
const HOME = ['/DashboardPage', '/HomePage'];
const PAY = '/PayMerchantPagePath';
const SERVICE = '/LoadingServiceByQRCodePage';
const BILLS = '/DevozeServicesByCategoryPagePath';
const TOP_UP = ['/TopUpMainPage', '/TopUpContactChoicePage'];
const METHODS = ['/TopUpMainPage', '/TopUpTypesPage'];
const NEEDS_WALLET = {
  'a line': 'HAS_NO_WALLET',
  neither: 'HAS_NO_WALLET',
  'a blocked wallet': 'BLOCKED',
  guest: 'GUEST',
};

/** What the phone does when the customer taps a link. */
let tapLink: (path: string) => void;

const network = connectSandbox();

async function signIn(msisdn = '2250707070707') {
  const { access_token } = openSession(findOrAddCustomer(msisdn));
  await remember({ token: access_token, msisdn });
}

async function findSessionEnded() {
  planFaults([{ path: '/user-info', times: 1, status: 401 }]);
  await getUserInf();
  expect(isGuest()).toBe(true);
  resetTo({ page: '/verifyCodeOTPPage' });
  await expectOnTop('/verifyCodeOTPPage');
}

beforeAll(() => {
  const setConsumer = (consume: (launch: { targetURL: string }) => void) => {
    tapLink = (path) => consume({ targetURL: location.origin + path });
  };
  Object.assign(window, { launchQueue: { setConsumer } });
  watchLinks();
});

beforeEach(async () => {
  applyConfiguration({
    base_url: '/api',
    country: 'CI',
    enable_general_log: false,
    web_page_hosts: ['partner.example'],
  });
  await endSession();
  given.clear();
  await startApp({
    ...tabs('/DashboardPage', ...TABS),
    ...flow('/TopUpMainPage', '/TopUpContactChoicePage', '/TopUpTypesPage'),
    ...pages(ACCESS, '/BasicScreenPagePath', '/InAppWebViewPage'),
    ...pages('/verifyCodeOTPPage', '/PinPadPagePath', '/FullScreenStoryPage', '/AccountTab'),
    ...pages('/DownloadedFilePage', PAY, BILLS, '/ByPassMainPage', '/myTransactionPage'),
    ...pages('/AssistancePagePath', '/DetailServicePage', '/NotificationPath', SERVICE),
  });
  await expectOnTop(...HOME);
});

test.each([
  '/?routeName=TopUpMainPage',
  '/?id=recharge&fbclid=IwAR0auth&utm_source=newsletter',
  // An advertisement adds what nobody has heard of.
  '/?id=recharge&ScCid=x&gclsrc=aw.ds&new=auth',
  '/?new=x&utm_source=newsletter&link=recharge',
  '/?gclid=x&ref=recharge',
])('a guest gets to the page of %s through sign-in', async (link) => {
  tapLink(link);
  await expectOnTop(ACCESS);
  expect(given.get(ACCESS)?.data).toMatchObject({ mode: 'GUEST' });
  given.get(ACCESS)?.onResult(false);
  // Back from the message with the code, by the app's icon.
  tapLink('/');
  await signIn();
  resetTo({ page: '/DashboardPage' });
  await expectOnTop(...TOP_UP);
});

test.each([
  ['/?id=offre', '/BasicScreenPagePath'],
  ['/?routeName=shareApp', '/AccountTab'],
  ['/?routeName=Any&entityType=STORY&itemId=3', '/FullScreenStoryPage'],
  ['/?routeName=DashboardTabPath&index=2', '/DashboardPage', '/MyLinePage'],
  ['/auth?code=1234', '/verifyCodeOTPPage'],
])('%s opens for a guest', async (link, ...top) => {
  tapLink(link);
  await expectOnTop(...top);
});

test('a link that a guest has declined doesn’t come back', async () => {
  tapLink('/?routeName=TopUpMainPage');
  await expectOnTop(ACCESS);
  given.get(ACCESS)?.close();
  await expectOnTop(...HOME);
  expect(hasPendingLink()).toBe(false);
});

const WALLET = { verify: true };
const CUSTOMERS = {
  both: [WALLET, {}],
  'a line': [{ verify: false }, {}],
  'a wallet': [WALLET, { verify: true }],
  neither: [{ verify: false }, { verify: true }],
  'a blocked wallet': [{ verify: true, blocked: true }, {}],
};

/** What opens for whom: a page, or the reason why not. */
const OPENS: [
  link: string,
  page: string | string[],
  refusals: { [Who in keyof typeof CUSTOMERS | 'guest']?: string },
][] = [
  ['/?routeName=PayMerchant', PAY, NEEDS_WALLET],
  ['/merchantPayment', PAY, NEEDS_WALLET],
  ['/topup/me', METHODS, { guest: 'GUEST' }],
  ['/topup/0708080808', METHODS, { guest: 'GUEST' }],
  ['/?id=recharge', TOP_UP, { guest: 'GUEST' }],
  ['/?routeName=ByPassMainPage', '/ByPassMainPage', { guest: 'GUEST' }],
  [
    '/?routeName=myTransactionPage',
    '/myTransactionPage',
    { 'a wallet': 'OTT', neither: 'OTT', guest: 'GUEST' },
  ],
  ['/?routeName=AssistancePagePath', '/AssistancePagePath', {}],
  // "auth" is no sign-in there.
  ['/?routeName=DetailServicePage&entityType=SERVICE&itemId=1&title=authentique', '/DetailServicePage', {}],
];

describe.each(OPENS)('%s', (link, page, refusals) => {
  test.each([...Object.keys(CUSTOMERS), 'guest'] as (keyof typeof refusals)[])('for %s', async (who) => {
    if (who !== 'guest') {
      const [wallet, line] = CUSTOMERS[who];
      planFaults([
        { path: '/wallet/verify', times: 1, status: 200, answer: wallet },
        { path: '/ott/verify', times: 1, status: 200, answer: line },
      ]);
      await signIn();
    }
    tapLink(link);
    const mode = refusals[who];
    await expectOnTop(...(mode ? [ACCESS] : [page].flat()));
    if (mode) expect(given.get(ACCESS)?.data).toMatchObject({ mode });
  });
});

const SHORT_LINK = {
  path: '/deeplinks/x',
  times: 1,
  status: 200,
  answer: {
    tag: 'BRIVON_MONEY',
    jsonData: { destinationModel: { routeName: BILLS, pin_pad: { isWallet: 'true', mode: 'WRITE' } } },
  },
};
const LATE = { status: 200, answer: { verify: false }, delay: 1300 };

test.each([
  ['/?routeName=DevozeServicesFinance', 'is late', LATE, BILLS],
  ['/?routeName=DevozeServicesFinance', 'is lost', { lost: true }, BILLS],
  // Nobody is asked for the code of a wallet that they don't have.
  ['/?id=x', 'is late', LATE, ACCESS],
  ['/?id=x', 'is lost', { lost: true }, '/PinPadPagePath'],
])('where the answer about the wallet is needed by %s and %s', async (link, _, fault, page) => {
  planFaults([{ path: '/wallet/verify', times: 1, ...fault }, { ...SHORT_LINK }]);
  await signIn();
  tapLink(link);
  await expectOnTop(page);
  await new Promise((resolve) => setTimeout(resolve, 500));
  expect(pagesOnTop()).toEqual([page]);
});

const toMyLine = JSON.stringify({ routeName: 'DashboardPage', index: 2 });
const MY_LINE = ['/DashboardPage', '/MyLinePage'];

describe('a session that ends at the page of what was tapped', () => {
  const link = (path: string) => () => tapLink(path);
  const message = (destinationModel: string) => () => openNotified({ identifier: 'x', destinationModel });

  test.each([
    ['a link', link('/?routeName=DevozeServicesFinance'), [BILLS]],
    ['a link to a flow', link('/topup/0708080808'), METHODS],
    ['a link to a tab', link('/?routeName=DashboardTabPath&index=2'), MY_LINE],
    ['a short link', link('/?id=recharge'), TOP_UP],
    ['a message', message('{"routeName":"AssistancePagePath"}'), ['/AssistancePagePath']],
    ['a message to a tab', message(toMyLine), MY_LINE],
  ])('%s opens it once more after signing in', async (_, tap, top) => {
    // Whoever had the phone before has never heard how a payment ended.
    localStorage.setItem('payment y', '2250708080808');
    await signIn();
    grantedAccess.walletUnlocked = true;
    await tap();
    await expectOnTop(...top);
    await findSessionEnded();
    await signIn();
    resetTo({ page: '/DashboardPage' });
    await expectOnTop(...top);
    // Else nobody could get past a page that ends each session.
    await findSessionEnded();
    await signIn();
    resetTo({ page: '/DashboardPage' });
    await expectToStayHome();
  });

  test.each([
    ['goes back', TOP_UP, () => goBack()],
    ['goes on', TOP_UP, () => navigate('/TopUpTypesPage', {})],
    ['goes on from a tab', MY_LINE, () => navigate('/AssistancePagePath')],
    ['changes the tab', MY_LINE, () => openTab(1)],
    ['has paid', TOP_UP, () => refreshPage(Signal.done)],
    ['pays', TOP_UP, () => localStorage.setItem('payment x', `${session.msisdn} 1`)],
    ['signs out', TOP_UP, () => endSession()],
  ])('a link leads nobody there who %s', async (_, top, leave) => {
    await signIn();
    tapLink(top === TOP_UP ? '/?id=recharge' : '/?routeName=DashboardTabPath&index=2');
    await expectOnTop(...top);
    await leave();
    if (!isGuest()) await findSessionEnded();
    localStorage.clear();
    await signIn();
    resetTo({ page: '/DashboardPage' });
    await expectToStayHome();
  });

  test('a message that led out of the app doesn’t do so once more', async () => {
    const open = vi.spyOn(window, 'open').mockReturnValue(window);
    await signIn();
    await openNotified({ destinationModel: '{"routeName":"InAppBrowser","url":"https://offer.example"}' });
    expect(open).toHaveBeenCalledOnce();
    await findSessionEnded();
    await signIn();
    resetTo({ page: '/DashboardPage' });
    await expectToStayHome();
    expect(open).toHaveBeenCalledOnce();
  });

  test('a notification that leads to the inbox opens it with its messages, not with the cash-outs', async () => {
    await signIn();
    await openNotified({ identifier: 'x', destinationModel: '{"routeName":"NotificationPath"}' });
    await expectOnTop('/NotificationPath');
    await findSessionEnded();
    await signIn();
    const before = signalsSoFar();
    resetTo({ page: '/DashboardPage' });
    await expectOnTop('/NotificationPath');
    expect(wasSentSince(before, '/NotificationPath')).toBe(false);
  });

  test('a message opens it for nobody else', async () => {
    await signIn();
    await openNotified({ destinationModel: toMyLine });
    await expectOnTop(...MY_LINE);
    await findSessionEnded();
    for (const msisdn of ['2250708080808', '2250707070707']) {
      await signIn(msisdn);
      resetTo({ page: '/DashboardPage' });
      await expectToStayHome();
    }
  });
});

test.each([
  [5, '/AssistancePagePath'],
  [15, ...HOME],
])(
  'whoever signs in as another customer %i minutes after a link’s session has ended gets to %s',
  async (minutes, ...top) => {
    await signIn();
    tapLink('/?routeName=AssistancePagePath');
    await expectOnTop('/AssistancePagePath');
    await findSessionEnded();
    const later = Date.now() + minutes * 60_000;
    const now = vi.spyOn(Date, 'now').mockReturnValue(later);
    onTestFinished(() => now.mockRestore());
    await signIn('2250708080808');
    resetTo({ page: '/DashboardPage' });
    await expectOnTop(...top);
  },
);

async function expectToStayHome() {
  await expectOnTop(...HOME);
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(pagesOnTop()).toEqual(HOME);
}

test('credit for somebody else goes to a number with its dial code', async () => {
  await signIn();
  tapLink('/topup/0708080808');
  await expectOnTop(...METHODS);
  expect(given.get('/TopUpTypesPage')?.data).toMatchObject({ body: { otherMsisdn: '2250708080808' } });
});

test('a partner’s link reaches its service whole', async () => {
  planFaults([{ path: '/wallet/verify', times: 1, status: 200, answer: WALLET }]);
  await signIn();
  const link = '/vororerozo/qrcode/shop?ref=12&_ga=x';
  tapLink(link);
  await expectOnTop(SERVICE);
  expect(given.get(SERVICE)?.data).toBe(location.origin + link);
});

test('a short link’s id may hold a full stop', async () => {
  const answer = { jsonData: { destinationModel: { routeName: '/BasicScreenPagePath' } } };
  planFaults([{ path: '/deeplinks/offre.mai', times: 1, status: 200, answer }]);
  tapLink('/?id=offre.mai');
  await expectOnTop('/BasicScreenPagePath');
});

test('a short link that the server tells only to customers leads through sign-in', async () => {
  planFaults([{ path: '/deeplinks/offre', times: 1, status: 401 }]);
  tapLink('/?id=offre');
  await expectOnTop(ACCESS);
  given.get(ACCESS)?.onResult(false);
  await signIn();
  resetTo({ page: '/DashboardPage' });
  await expectOnTop('/BasicScreenPagePath');
});

test('the question for consent is put once, but not when a link has taken it away', async () => {
  const ask = () => {
    navigate('/ImproveTavikPage');
    return eventually(() => expect(document.body.textContent).toContain(S.label_improve_tavik));
  };
  await ask();
  // Whoever taps at once has aimed at the page below.
  goBack();
  expect(session.showBottomSheetCollectData).toBeUndefined();
  await eventually(() => {
    goBack();
    expect(session.showBottomSheetCollectData).toBe(true);
  });
  await remember({ showBottomSheetCollectData: false });
  await ask();
  tapLink('/?routeName=shareApp');
  await expectOnTop('/AccountTab');
  expect(session.showBottomSheetCollectData).toBe(false);
});

test('a tapped notification of a saved document waits until the app has started', async () => {
  resetTo({ page: '/verifyCodeOTPPage' });
  await expectOnTop('/verifyCodeOTPPage');
  openNotified({ file: 'receipt' });
  resetTo({ page: '/DashboardPage' });
  await expectOnTop('/DownloadedFilePage');
  expect(given.get('/DownloadedFilePage')?.data).toBe('receipt');
});

test.each(['{"index":"0"}', '{"routeName":"DashboardPage"}', '{"routeName":"/DashboardPage","index":0}'])(
  'a tapped message that leads home, by %s, leaves the page that is open below it',
  async (destinationModel) => {
    await signIn();
    navigate('/AssistancePagePath');
    await expectOnTop('/AssistancePagePath');
    openNotified({ destinationModel });
    await expectOnTop(...HOME);
    goBack();
    await expectOnTop('/AssistancePagePath');
  },
);

const webPage = (url: string) =>
  `/?routeName=WebViewWithAuthorizationPagePath&title=x&url=${encodeURIComponent(url)}`;

test('a partner’s page may know the customer', async () => {
  await signIn();
  tapLink(webPage('https://partner.example/offers'));
  await expectOnTop('/InAppWebViewPage');
});

test.each([
  webPage('https://evil.example/partner.example'),
  webPage('https://partner.example@evil.example'),
  webPage('https://evil.example&sol;@partner.example/'),
  webPage('http://partner.example'),
  webPage('javascript:alert(document.domain)'),
  '/?id=../logout',
  '/?id=..%2Flogout',
  '/?id=..',
  '/?id=',
  '/?routeName=PinPadPagePath',
  '/?routeName=constructor',
  '/?routeName=DashboardTabPath&index=9e9',
  '/?destinationModel={"routeName":"PinPadPagePath"}',
  '/unknown/path',
  '/?fbclid=IwAR0abcDEF',
  '/?utm_source=newsletter&gclid=x',
  '/?li_fat_id=x',
  '/?_hsenc=x',
  '/?ScCid=x',
])('the crafted link %s leaves the customer at home', async (link) => {
  await signIn();
  tapLink(link);
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(pagesOnTop()).toEqual(HOME);
  expect(network.asked).toEqual([]);
  expect(location.pathname + location.search).toBe('/');
});
