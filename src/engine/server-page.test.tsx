// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { act, type ComponentProps, type ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { afterEach, expect, test, vi } from 'vitest';
import * as z from 'zod/mini';
import { RemoteException } from '@/core/failures';
import { http } from '@/core/http-client';
import { ScreenEmptyData } from '@/design/feedback/empty-screen';
import { S } from '@/l10n/texts';
import { refreshPage } from '@/navigation/refresh';
import { type OrganismProps, registerOrganism } from './organisms';
import { ServerPage } from './server-page';
import { fieldsOf, useBlockData } from './use-block-data';

const gestures = vi.hoisted(() => {
  window.matchMedia = () => new EventTarget() as MediaQueryList;
  return { comeNear: () => {}, pull: async () => {} };
});
Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
vi.mock('@/design/foundation/when-near', () => ({
  whenNear: (_: Element, reach: () => void) => {
    gestures.comeNear = reach;
  },
}));
vi.mock('./pull-to-refresh', () => ({
  PullToRefresh: ({ onRefresh, children }: { onRefresh: () => Promise<void>; children: ReactNode }) => {
    gestures.pull = onRefresh;
    return children;
  },
}));

const Sum = z.object({ sum: z.string(), action: z.object({ path: z.string() }) });
const SumView = ({ json }: OrganismProps) =>
  useBlockData(Sum, json, { on: 'PAID', request: ({ action }) => action, take: fieldsOf(Sum, 'sum') }).entity
    ?.sum;
registerOrganism('org_sum', { view: async () => SumView });
registerOrganism('org_dot', { view: async () => () => '.' });
registerOrganism('org_ask', { skeleton: () => 'waiting' });
const sum = { organismName: 'org_sum', sum: 'old', action: { path: '/sum' } };
const dot = { organismName: 'org_dot' };
const ask = { organismName: 'org_ask' };
const views = { org_ask: () => '?' };

const send = vi.spyOn(http, 'send');
const answerOf = (...blocks: object[]) =>
  ok({ status: 200, body: { organisms: Object.fromEntries(blocks.map((one, at) => [`org${at}`, one])) } });
const place = document.body.appendChild(document.createElement('div'));
const root = createRoot(place);
const show = (props: Partial<ComponentProps<typeof ServerPage>> = {}) =>
  act(async () => root.render(<ServerPage request={{ params: {}, from: 'data' }} hideAppBar {...props} />));
afterEach(async () => {
  await act(async () => root.render(null));
  send.mockReset();
});

test.each([
  [{}, [ask, dot], '.'],
  [{ views, footer: '!' }, [ask, dot], '?.!'],
  [{ views, only: 'views' }, [ask, dot, ask], '??'],
  [{ views, only: 'firstView' }, [ask, ask], '?'],
  [{ views, only: 'firstView' }, [dot, ask], ''],
] as const)('a page with %j draws %j as %j', async (props, blocks, text) => {
  send.mockResolvedValue(answerOf(...blocks));
  await show(props);
  expect(place.textContent).toBe(text);
});

test.each([
  [false, 'on MY_WALLET'],
  [true, 'on undefined'],
])(
  'the page (generic: %s), not its answer, says where its blocks stand and that they show',
  async (isGeneric, text) => {
    send.mockResolvedValue(
      ok({ status: 200, body: { screenName: 'OTHER', checkEmpty: true, organisms: { ask } } }),
    );
    await show({
      request: { params: { screenName: 'MY_WALLET' }, from: 'data' },
      views: { org_ask: ({ screenName }) => `on ${screenName}` },
      isGeneric,
    });
    expect(place.textContent).toBe(text);
  },
);

test('a view that is written in place keeps its field when the page is drawn again', async () => {
  send.mockResolvedValue(answerOf(ask));
  await show({ views: { org_ask: () => <input /> } });
  const field = place.querySelector('input');
  await show({ views: { org_ask: () => <input /> } });
  expect(field?.isConnected).toBe(true);
});

test('the error view is the page’s own, with its second button', async () => {
  send.mockResolvedValue(err(new RemoteException('network')));
  const action = vi.fn();
  await show({ errorView: ScreenEmptyData.withMessage, secondButton: { title: 'Home', action } });
  expect(place.querySelector('h1')?.textContent).toBe(S.title_empty_state_error);
  [...place.querySelectorAll('button')].find(({ textContent }) => textContent === 'Home')?.click();
  expect(action).toHaveBeenCalledOnce();
});

test('a pull with its own signal renews the blocks, not the page, and lasts until they answer', async () => {
  send.mockResolvedValueOnce(answerOf(sum)).mockResolvedValueOnce(answerOf({ ...sum, sum: 'new' }));
  await show({ onPull: { signal: 'PAID' } });
  await act(() => gestures.pull());
  expect(place.textContent).toBe('new');
  expect(send.mock.lastCall?.[0].path).toBe('/public/sum');
});

test.each([
  ['before its page', '..old'],
  ['before the block', '..new'],
])('a late block, with a signal %s, shows %j', async (when, text) => {
  send.mockResolvedValueOnce(answerOf(dot, dot, sum)).mockResolvedValueOnce(answerOf({ ...sum, sum: 'new' }));
  if (when === 'before its page') refreshPage('PAID');
  await show();
  if (when === 'before the block') refreshPage('PAID');
  expect(place.textContent).toBe('..');
  await act(async () => gestures.comeNear());
  expect(place.textContent).toBe(text);
});

test('a signal during a reload starts another, which wins; signals that come together cost one', async () => {
  let answerLate = () => {};
  const late = new Promise<ReturnType<typeof answerOf>>((resolve) => {
    answerLate = () => resolve(answerOf({ ...sum, sum: 'outdated' }));
  });
  send.mockResolvedValueOnce(answerOf(sum)).mockReturnValueOnce(late);
  send.mockResolvedValue(answerOf({ ...sum, sum: 'new' }));
  await show();
  await act(async () => refreshPage('PAID'));
  await act(async () => ['PAID', 'PAID'].map((name) => refreshPage(name)));
  await act(async () => answerLate());
  expect(place.textContent).toBe('new');
  expect(send).toHaveBeenCalledTimes(3);
});

test('a page that the server keeps from guests leads them to sign-in', async () => {
  send.mockResolvedValue(err(new RemoteException('unAuthenticated', { httpStatus: 401 })));
  await show();
  expect([...place.querySelectorAll('button')].map(({ textContent }) => textContent)).toEqual([
    S.label_btn_try_again,
    S.label_se_connect,
  ]);
});
