// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { endSession, remember, session } from '@/api/session';
import { applyConfiguration } from '@/core/settings';
import { S } from '@/l10n/texts';
import { connectSandbox } from '@/testing/sandbox';
import { planFaults } from '../../../sandbox/kit/faults';
import { findOrAddCustomer } from '../../../sandbox/operator/customers';
import '../../../sandbox/operator/global';
import '../../../sandbox/operator/session-calls';
import { eventually, expectOnTop, given, pages, startApp, tabs } from '@/testing/app-fixture';
import { openSession } from '../../../sandbox/operator/sessions';
import { navigate } from '../navigate';
import { goBack, pagesOnTop, resetTo } from '../router/router';
import { watchLinks } from './links';
import { openNotified } from './notified-destination';

const ACCESS = '/AccessModeBottomSheetPagePath';
const TABS = ['/HomePage', '/MyWalletPage', '/MyLinePage', '/MarketPlacePage'];
const HOME = ['/DashboardPage', '/HomePage'];

/** What the phone does when the customer taps a link. */
let tapLink: (path: string) => void;

const network = connectSandbox();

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
    web_page_hosts: ['partner.example'],
  });
  await endSession();
  given.clear();
  await startApp({
    ...tabs('/DashboardPage', ...TABS),
    ...pages(ACCESS, '/TopUpMainPage', '/BasicScreenPagePath', '/InAppWebViewPage'),
    ...pages('/verifyCodeOTPPage', '/PinPadPagePath', '/FullScreenStoryPage', '/AccountTab'),
    ...pages('/DownloadedFilePage'),
  });
  await expectOnTop(...HOME);
});

test.each([
  ['/?routeName=TopUpMainPage', '/TopUpMainPage'],
  ['/?id=recharge&fbclid=IwAR0auth&utm_source=newsletter', '/TopUpMainPage'],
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

test.each([
  [{}, '/TopUpMainPage'],
  [{ verify: true }, ACCESS],
])('a customer of whose line the server says %j gets by a link to %s', async (answer, page) => {
  planFaults([{ path: '/ott/verify', times: 1, status: 200, answer }]);
  await signIn();
  tapLink('/?id=recharge');
  await expectOnTop(page);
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
])('the crafted link %s leaves the customer at home', async (link) => {
  await signIn();
  tapLink(link);
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(pagesOnTop()).toEqual(HOME);
  expect(network.asked).toEqual([]);
  expect(location.pathname + location.search).toBe('/');
});
