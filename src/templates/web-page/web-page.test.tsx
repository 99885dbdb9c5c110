// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { useEffect } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { http } from '@/core/http-client';
import { applyConfiguration } from '@/core/settings';
import { messenger } from '@/design/feedback/messenger';
import type { FrameReport } from '@/entities/frame-report';
import { anyone } from '@/navigation/accepts';
import { useRefresh } from '@/navigation/refresh';
import { pagesOnTop, push } from '@/navigation/router/router';
import { registerRoutes } from '@/navigation/routes';
import { Signal } from '@/navigation/signals';
import { marksOfPayments } from '@/payments/left-payment';
import { eventually, expectOpen, given, pages, startApp } from '@/testing/app-fixture';

const WEB_PAGE = '/InAppWebViewPage';
const SUCCESS = '/SubscriptionSuccessPage';
const send = vi.spyOn(http, 'send');

// The customer has read how a payment ended.
afterEach(() =>
  vi.waitFor(() => {
    openDialog()?.onPositive?.();
    expect(marksOfPayments()).toEqual([]);
  }, 30_000),
);

const heard: string[] = [];

function Choice() {
  useRefresh(Signal.home, () => heard.push('balance'));
  useRefresh(Signal.done, ({ refresh }) => heard.push(refresh ? 'anew' : 'in place'));
  useEffect(() => void heard.push('open'), []);
  return null;
}

beforeEach(async () => {
  send.mockReset();
  given.clear();
  heard.length = 0;
  const home = { ...pages('/HomePage')['/HomePage'], page: async () => ({ default: Choice }) };
  await startApp({ '/HomePage': home, ...pages(SUCCESS) });
  await eventually(() => expect(document.querySelector('iframe')).toBeNull());
  applyConfiguration({ pages_host: 'pages.example', web_page_hosts: ['pay.example', 'club.example'] });
  send.mockResolvedValue(ok({ status: 200, body: { site: 'at-1', path: '/?_ticket=1' } }));
});

const frame = () =>
  vi.waitFor(() => {
    const [shown] = document.querySelectorAll('iframe');
    if (!shown) throw new Error('no page yet');
    return shown;
  }, 20_000);

const payment = {
  url: 'https://pay.example/?a=1&amp;b=/paid',
  paymentStatus: '/paid',
  pathPaymentStatus: '/status',
  requestPaymentStatus: { order: '7' },
  body: { screenData: { title: 'Thank you' } },
};
const RELAY = 'https://at-1.pages.example';
const UNKNOWN = 'No answer yet';

const openDialog = () => messenger.state.dialogs.find(({ open }) => open);
const reportsOfStatus = () => send.mock.calls.filter(([{ path }]) => path.endsWith('/status'));

async function openPayment(url = payment.url, confirmedAt?: number) {
  push({ page: WEB_PAGE, data: { arguments: { ...payment, url, confirmedAt } } });
  const shown = await frame();
  return {
    shown,
    report: (data: FrameReport, origin = RELAY, source: Window | null = shown.contentWindow) =>
      dispatchEvent(new MessageEvent('message', { source, origin, data })),
  };
}

const leave = () => document.querySelector<HTMLElement>('[aria-label="Back"]')?.click();

test('only the relayed page’s own word that it is at the return address ends a payment', async () => {
  const { report } = await openPayment();
  const reached = 'https://pay.example/paid';
  report({ reached }, RELAY, window);
  // A page that is gone before its word arrives has no window.
  report({ reached }, RELAY, null);
  report({ reached, frame: '' }, RELAY, null);
  report({ reached }, 'https://bank.example');
  report({ reached }, 'https://forms.pages.example');
  report({ reached: 'https://pay.example/?a=1&b=/paid' });
  report({ reached: 'https://pay.example/card?return=https://shop.example/paid' });
  expect(pagesOnTop()).toEqual([WEB_PAGE]);

  report({ reached });
  expect(pagesOnTop()).not.toContain(WEB_PAGE);
  report({ reached });
  await expectOpen([SUCCESS]);
});

test('a return address on another host gets its request before the payment ends', async () => {
  const { report, shown } = await openPayment();
  report({ next: 'https://shop.example/paid', frame: shown.name }, RELAY, null);
  expect(pagesOnTop()).toContain(WEB_PAGE);
  shown.dispatchEvent(new Event('load'));
  await expectOpen([SUCCESS]);
});

const UNLISTED = 'https://unlisted.example/';
const SHOWN = { reached: 'https://pay.example/card' };

test.each<[string, string, FrameReport[], boolean, string | undefined]>([
  ['a relayed page', payment.url, [SHOWN], false, undefined],
  ['a relayed page on which they have only typed', payment.url, [SHOWN], true, undefined],
  ['a relayed page after a tap on a button', payment.url, [SHOWN, { tapped: true }], true, UNKNOWN],
  ['a page that tells nothing', UNLISTED, [], false, undefined],
  ['a page that tells nothing, after a touch', UNLISTED, [], true, UNKNOWN],
])('who leaves %s hears of a payment only if there may be one', async (_, url, reports, isTouched, told) => {
  const { shown, report } = await openPayment(url);
  shown.dispatchEvent(new Event('load'));
  for (const said of reports) report(said);
  if (isTouched) dispatchEvent(new Event('blur'));
  leave();
  await expectOpen(['/HomePage']);
  // Whatever the server answers to that.
  expect(reportsOfStatus().map(([{ body }]) => body)).toEqual([{ order: '7' }]);
  expect(openDialog()?.title).toBe(told);
  openDialog()?.onNegative?.();
});

test.each<[string, FrameReport[], number | undefined, string[]]>([
  ['is left untouched', [SHOWN], undefined, ['balance']],
  ['may have been paid', [SHOWN, { tapped: true }], undefined, ['balance', 'anew', 'balance', 'in place']],
  ['may have been paid', [{ tapped: true }], 0, ['balance', 'in place', 'balance', 'in place']],
  ['has been paid', [{ reached: 'https://pay.example/paid' }], undefined, ['balance', 'anew']],
])(
  'the page below a card’s page that %s hears so: %j, confirmed at %s',
  async (_, reports, confirmedAt, expected) => {
    await eventually(() => expect(heard).toEqual(['open']));
    const { report } = await openPayment(payment.url, confirmedAt);
    for (const said of reports) report(said);
    leave();
    await eventually(() => expect(heard).toEqual(['open', ...expected]));
    openDialog()?.onNegative?.();
  },
);

// As Safari before 26.2 tells it: only after the load, and without "next".
test.each<[string, FrameReport[], string | undefined]>([
  ['another of theirs', [{ left: true }, SHOWN], undefined],
  ['another of theirs with what was typed', [{ left: true, tapped: true }, SHOWN], UNKNOWN],
  ['a bank’s, which tells nothing', [{ left: true }], UNKNOWN],
  ['a bank’s through another of theirs', [{ left: true }, SHOWN, { left: true }], UNKNOWN],
  ['one that it has written over itself', [], UNKNOWN],
  ['one without an answer', [{ failed: true }], undefined],
])(
  'a partner’s page that goes on by itself to %s may have been paid only there',
  async (_, reports, told) => {
    const { shown, report } = await openPayment();
    for (const said of [[SHOWN], reports]) {
      shown.dispatchEvent(new Event('load'));
      said.forEach((one) => void report(one));
      await new Promise((resolve) => setTimeout(resolve));
    }
    leave();
    await expectOpen(['/HomePage']);
    expect(openDialog()?.title).toBe(told);
    openDialog()?.onNegative?.();
  },
);

test('a partner that stops answering once the customer may have paid is no error to try again', async () => {
  const { report } = await openPayment();
  report({ failed: true });
  await eventually(() => expect(document.body.textContent).toContain('Try again'));
  document.querySelector<HTMLElement>('[aria-label="Reload"]')?.click();
  const source = (await frame()).contentWindow;
  report({ next: 'https://pay.example/charge' }, RELAY, source);
  report({ failed: true }, RELAY, source);
  await eventually(() => expect(openDialog()?.title).toBe(UNKNOWN));
  expect(pagesOnTop()).toEqual(['/HomePage']);
  openDialog()?.onNegative?.();
});

test('a paid page whose result page can’t be loaded is told in a dialog, and stays marked until then', async () => {
  registerRoutes({
    [SUCCESS]: { ...pages(SUCCESS)[SUCCESS], page: () => Promise.reject(new Error()) },
  } as object);
  const { report } = await openPayment();
  report({ reached: 'https://pay.example/paid' });
  await eventually(() => expect(openDialog()?.title).toBe('Thank you'));
  expect(marksOfPayments()).toHaveLength(1);
  openDialog()?.onPositive?.();
  await eventually(() => expect(marksOfPayments()).toEqual([]));
});

test.each([
  ['https://club.example/', `${RELAY}/?_ticket=1`, [{ authorization: 'Bearer own' }]],
  ['https://unlisted.example/', 'https://unlisted.example/', []],
])('a page at %s that wants its own token opens at %s', async (url, src, headers) => {
  push({ page: WEB_PAGE, data: { arguments: { url, specificToken: 'own' }, access: 'specificToken' } });
  expect((await frame()).src).toBe(src);
  expect(send.mock.calls.map(([request]) => request.headers)).toEqual(headers);
});

const bar = () => document.querySelector('header h1')?.textContent;

test.each([
  ['lets it', true, ['/HomePage']],
  ['blocks the tab', false, [WEB_PAGE]],
])(
  'what a link leads to beyond the listed hosts goes to the browser; if that %s',
  async (_, isOpened, open) => {
    const openTab = vi.spyOn(window, 'open').mockReturnValue(isOpened ? ({} as Window) : null);
    const page = { url: 'https://club.example/', title: 'Club', isFromLink: true };
    push({ page: WEB_PAGE, data: { arguments: page, access: 'customer' } });
    const report = (data: FrameReport, source: Window | null) =>
      dispatchEvent(new MessageEvent('message', { source, origin: RELAY, data }));
    const { contentWindow, name } = await frame();
    report({ reached: page.url }, contentWindow);
    report({ next: 'https://pay.example/' }, contentWindow);
    expect(bar()).toBe('Club');
    expect(openTab).not.toHaveBeenCalled();

    // It has gone there already.
    report({ next: 'https://evil.example/code', frame: name }, null);
    expect(openTab).toHaveBeenCalledWith(new URL('https://evil.example/code'), '_blank');
    await eventually(() => expect(document.querySelector('iframe')).toBeNull());
    await expectOpen(open);
    openTab.mockRestore();
  },
);

test('whose browser blocks the tab that they ask for is asked for another tap', async () => {
  const openTab = vi.spyOn(window, 'open').mockReturnValue(null);
  push({ page: WEB_PAGE, data: { arguments: { url: 'https://club.example/' } } });
  await frame();
  document.querySelector<HTMLElement>('[aria-label="Open in the browser"]')?.click();
  await eventually(() => expect(openDialog()).toBeDefined());
  openDialog()?.onPositive?.();
  expect(openTab).toHaveBeenCalledTimes(2);
  openTab.mockRestore();
});

test('the bar names the host of anybody else’s page', async () => {
  const { report } = await openPayment();
  report({ next: 'https://bank.example/3ds' });
  await eventually(() => expect(bar()).toBe('bank.example'));
  report({ reached: 'https://pay.example/card' });
  await eventually(() => expect(bar()).toBe('pay.example'));
  leave();
});

test('a page’s link into the app opens there, and only on the link host’s own word', async () => {
  applyConfiguration({ base_host_deep_link: 'links.example' });
  registerRoutes({
    '/AccountTab': { ...pages('/AccountTab')['/AccountTab'], accepts: anyone.nothing },
  } as object);
  push({ page: WEB_PAGE, data: { arguments: { url: 'https://unlisted.example/' } } });
  const source = (await frame()).contentWindow;
  const data: FrameReport = { link: 'https://tavik.example/?routeName=shareApp' };
  dispatchEvent(new MessageEvent('message', { source, data, origin: 'https://unlisted.example' }));
  expect(pagesOnTop()).toEqual([WEB_PAGE]);
  dispatchEvent(new MessageEvent('message', { source, data, origin: 'https://links.example' }));
  await expectOpen(['/AccountTab']);
});

test('an address that isn’t a web page’s is never shown', async () => {
  push({ page: WEB_PAGE, data: { arguments: { url: 'javascript:alert(1)' } } });
  await eventually(() => expect(document.body.textContent).toContain('Try again'));
  expect(document.querySelector('iframe')).toBeNull();
});
