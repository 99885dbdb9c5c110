// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { endSession, remember } from '@/api/session';
import { applyConfiguration } from '@/core/settings';
import { answer } from '../../sandbox/backend';
import { findOrAddCustomer } from '../../sandbox/customers';
import { planFaults } from '../../sandbox/faults';
import '../../sandbox/features/global';
import '../../sandbox/features/session';
import { openSession } from '../../sandbox/sessions';
import { expectOnTop, given, pages, startApp, tabs } from './app-fixture';
import { watchLinks } from './links';
import { openPages, resetTo } from './router';

const ACCESS = '/AccessModeBottomSheetPagePath';
const TABS = ['/HomePage', '/MyWalletPage', '/MyLinePage', '/MarketPlacePage'];
const HOME = ['/DashboardPage', '/HomePage'];

/** What the phone does when the customer taps a link. */
let tapLink: (path: string) => void;
let asked: string[] = [];

vi.stubGlobal('fetch', async (url: URL, { method, headers, body }: RequestInit) => {
  const path = url.pathname.replace(/^\/api/, '');
  asked.push(path);
  return answer(new Request(new URL(path, url), { method, headers, body }));
});
afterAll(() => vi.unstubAllGlobals());

async function signIn() {
  const { access_token } = openSession(findOrAddCustomer('2250707070707'));
  await remember({ token: access_token, msisdn: '2250707070707' });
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
    enable_general_log: false,
    base_url_devoze: 'https://partner.example/x',
  });
  await endSession();
  given.clear();
  asked = [];
  await startApp({
    ...tabs('/DashboardPage', ...TABS),
    ...pages(ACCESS, '/TopUpMainPage', '/BasicScreenPagePath', '/InAppWebViewPage'),
    ...pages('/verifyCodeOTPPage', '/PinPadPagePath', '/FullScreenStoryPage', '/AccountTab'),
  });
  await expectOnTop(...HOME);
});

test.each([
  ['/?routeName=TopUpMainPage', '/TopUpMainPage'],
  ['/?id=recharge', '/BasicScreenPagePath'],
])('a guest gets to %s through sign-in', async (link, page) => {
  tapLink(link);
  await expectOnTop(ACCESS);
  expect(given.get(ACCESS)?.data).toMatchObject({ mode: 'GUEST' });
  // Back from the message with the code, by the app's icon.
  tapLink('/');
  await signIn();
  resetTo({ page: '/DashboardPage' });
  await expectOnTop(page);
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

test('a short link that the server tells only to customers leads through sign-in', async () => {
  planFaults([{ path: '/deeplinks/offre', times: 1, status: 401 }]);
  tapLink('/?id=offre');
  await expectOnTop(ACCESS);
  await signIn();
  resetTo({ page: '/DashboardPage' });
  await expectOnTop('/BasicScreenPagePath');
});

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
])('the crafted link %s leaves the customer at home', async (link) => {
  await signIn();
  tapLink(link);
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(openPages()).toEqual(HOME);
  expect(asked).toEqual([]);
  expect(location.pathname + location.search).toBe('/');
});
