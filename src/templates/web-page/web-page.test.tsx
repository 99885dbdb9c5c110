// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { beforeEach, expect, test, vi } from 'vitest';
import { RemoteException } from '@/core/failures';
import { http } from '@/core/http-client';
import { messenger } from '@/design/feedback/messenger';
import { openPages, push } from '@/navigation/router/router';
import { eventually, given, pages, startApp } from '@/testing/app-fixture';

const WEB_PAGE = '/InAppWebViewPage';
const SUCCESS = '/SubscriptionSuccessPage';
const send = vi.spyOn(http, 'send');

beforeEach(async () => {
  send.mockReset();
  given.clear();
  await startApp(pages('/HomePage', SUCCESS));
});

const frame = () =>
  vi.waitFor(() => {
    const [shown] = document.querySelectorAll('iframe');
    if (!shown) throw new Error('no page yet');
    return shown;
  });

const payment = {
  url: 'https://pay.example/?a=1&amp;b=2',
  paymentStatus: '/paid',
  pathPaymentStatus: '/status',
  requestPaymentStatus: { order: '7' },
  body: { screenData: { title: 'Thank you' } },
};

const answered = (subscriptionStatus: string) => ok({ status: 200, body: { subscriptionStatus } });
const lost = err(new RemoteException('timeout'));

test.each([
  ['SUCCESS', answered('SUCCESS'), SUCCESS],
  ['nothing yet', answered(''), 'No answer yet'],
  ['nothing at all', lost, 'No answer yet'],
])('a payment page that says paid is believed when the server does: it says %s', async (_, answer, shown) => {
  send.mockResolvedValue(answer);
  push({ page: WEB_PAGE, data: { arguments: payment } });
  const { contentWindow: source, src } = await frame();
  expect(src).toBe('https://pay.example/?a=1&b=2');
  dispatchEvent(new MessageEvent('message', { source: window, data: 'https://pay.example/paid' }));
  dispatchEvent(new MessageEvent('message', { source, data: 'https://pay.example/resized' }));
  expect(send).not.toHaveBeenCalled();

  for (const _ of ['once', 'twice']) {
    dispatchEvent(new MessageEvent('message', { source, data: 'https://pay.example/paid' }));
  }
  await eventually(() =>
    expect([...openPages(), messenger.state.dialogs.find(({ open }) => open)?.title]).toContain(shown),
  );
  expect(send).toHaveBeenCalledOnce();
  expect(openPages()).toEqual([shown === SUCCESS ? SUCCESS : '/HomePage']);
  messenger.state.dialogs.at(-1)?.onDismiss();
});

test('a page that must know the customer opens at an address made for one visit', async () => {
  send.mockResolvedValue(ok({ status: 200, body: { accessLink: 'https://club.example/?ticket=1' } }));
  push({ page: WEB_PAGE, data: { arguments: { url: 'https://club.example/' }, access: 'customer' } });
  expect((await frame()).src).toBe('https://club.example/?ticket=1');
  expect(send.mock.calls[0]?.[0].body).toEqual({ url: 'https://club.example/', specificToken: undefined });
});

test('an address that isn’t a web page’s is never shown', async () => {
  push({ page: WEB_PAGE, data: { arguments: { url: 'javascript:alert(1)' } } });
  await eventually(() => expect(document.body.textContent).toContain('Try again'));
  expect(document.querySelector('iframe')).toBeNull();
});
