// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { act, type ComponentProps, type ReactNode, use } from 'react';
import { createRoot } from 'react-dom/client';
import { afterEach, expect, test, vi } from 'vitest';
import * as z from 'zod/mini';
import { RemoteException } from '@/core/failures';
import { http } from '@/core/http-client';
import { FrameProvider } from '@/design/page/frame-context';
import { S, setLanguage } from '@/l10n/texts';
import { refreshPage } from '@/navigation/refresh';
import { type OrganismProps, PageParams, registerOrganism } from './organisms';
import type { PageRequest } from './page-controller';
import { InnerServerPage, ServerPage, usePage } from './server-page';
import { takeFields, useBlockData } from './use-block-data';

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
  useBlockData(Sum, json, {
    on: 'PAID',
    request: ({ action }) => action,
    take: takeFields(Sum, 'sum'),
  }).entity?.sum;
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
type Props = Partial<ComponentProps<typeof ServerPage>> & { request?: PageRequest; on?: string };
const Page = ({ request = { params: {}, from: 'data' }, on, ...props }: Props) => (
  <ServerPage controller={usePage(request, on)} hideAppBar {...props} />
);
const show = (props: Props = {}) => act(async () => root.render(<Page {...props} />));
const asked = () => send.mock.calls.map(([{ path }]) => path);
afterEach(async () => {
  await act(async () => root.render(null));
  send.mockReset();
});

test.each([
  [{}, [ask, dot], '.'],
  [{ views, footer: '!' }, [ask, dot], '?.!'],
  [{ views, only: 'views' }, [ask, dot, ask], '??'],
] as const)('a page with %j draws %j as %j', async (props, blocks, text) => {
  send.mockResolvedValue(answerOf(...blocks));
  await show(props);
  expect(place.textContent).toBe(text);
});

test.each([
  [undefined, 'on MY_WALLET'],
  [null, 'on undefined'],
])(
  'the page (%s), not its answer, says where its blocks stand and that they show',
  async (blocksOn, text) => {
    send.mockResolvedValue(
      ok({ status: 200, body: { screenName: 'OTHER', checkEmpty: true, organisms: { ask } } }),
    );
    await show({
      request: { params: { screenName: 'MY_WALLET' }, from: 'data' },
      views: { org_ask: ({ screenName }) => `on ${screenName}` },
      blocksOn,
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

test('the error view has the page’s second button', async () => {
  send.mockResolvedValue(err(new RemoteException('unknown')));
  const action = vi.fn();
  await show({ secondButton: { title: 'Home', action } });
  expect(place.querySelector('h1')?.textContent).toBe(S.title_error_general);
  [...place.querySelectorAll('button')].find(({ textContent }) => textContent === 'Home')?.click();
  expect(action).toHaveBeenCalledOnce();
});

test('a pull, a signal and “Try again” each ask once for the page and for each block', async () => {
  const failure = err(new RemoteException('network'));
  const page = ok({ status: 200, body: { organisms: { sum }, footer: { sum } } });
  send.mockImplementation(async ({ path }) =>
    path === '/public/sum' ? answerOf({ ...sum, sum: 'new' }) : page,
  );
  await show({ on: 'PAID', onPull: { signal: 'PAID' } });
  expect(asked()).toEqual(['/public/screens/data']);
  for (const renew of [() => gestures.pull(), async () => refreshPage('PAID')]) {
    send.mockClear();
    await act(renew);
    expect(asked().sort()).toEqual(['/public/screens/data', '/public/sum', '/public/sum']);
    expect(place.textContent).toBe('newnew');
  }
  for (let request = 0; request < 3; request++) send.mockResolvedValueOnce(failure);
  await act(() => gestures.pull());
  send.mockClear();
  await act(async () => place.querySelector('button')?.click());
  expect(asked().sort()).toEqual(['/public/screens/data', '/public/sum', '/public/sum']);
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

const buttons = () => [...place.querySelectorAll('button')].map(({ textContent }) => textContent);

test('rows from before a filter never pass for its result, and an empty one clears it', async () => {
  registerOrganism('org_asked', { view: async () => () => JSON.stringify(use(PageParams)) });
  const opened = { screenName: 'LIST', line: '1' };
  const filtered = { ...opened, filterValue: 'In' };
  const request = { params: opened, from: 'data' } as const;
  const block = { organismName: 'org_asked' };
  const filter = (body?: object) => act(async () => refreshPage('FILTERED', { body: body as typeof opened }));
  send.mockResolvedValue(answerOf(block));
  await show({ request, on: 'FILTERED' });
  expect(place.textContent).toBe(JSON.stringify(opened));

  let fail = () => {};
  send.mockReturnValueOnce(
    new Promise((resolve) => {
      fail = () => resolve(err(new RemoteException('network')));
    }),
  );
  await filter(filtered);
  expect(place.textContent).toBe('');
  await act(async () => fail());
  expect(buttons()).toEqual([S.label_btn_try_again]);
  await act(async () => place.querySelector('button')?.click());

  for (const [body, params] of [
    [undefined, filtered],
    [{ filterValue: 'Out' }, { screenName: 'LIST', filterValue: 'Out' }],
    [{}, opened],
  ]) {
    await filter(body);
    expect(place.textContent).toBe(JSON.stringify(params));
    expect(send.mock.lastCall?.[0].body).toEqual(params);
  }
});

test('a filter by labels ends with their language, any other request goes on', async () => {
  const opened = { screenName: 'LIST', line: '1' };
  const other = { screenName: 'LIST', line: '2' };
  send.mockResolvedValue(answerOf(dot));
  await show({ request: { params: opened, from: 'data' }, on: 'FILTERED' });
  for (const [next, body, expected] of [
    ['fr', { ...opened, filterValue: 'Received' }, opened],
    ['en', other, other],
  ] as const) {
    await act(async () => refreshPage('FILTERED', { body }));
    await act(() => setLanguage(next));
    expect(send.mock.lastCall?.[0].body).toEqual(expected);
  }
});

test.each([
  [{ title: 'Music' }, 'Server', 'Music'],
  [{ title: '' }, 'Server', 'Server'],
  [{ titleIfNone: 'Music' }, 'Server', 'Server'],
  [{ titleIfNone: 'Music' }, undefined, 'Music'],
])('a page with %j that the server calls %j is headed %j', async (own, screenTitle, heading) => {
  send.mockResolvedValue(ok({ status: 200, body: { screenTitle } }));
  await show(own);
  expect(place.querySelector('h1')?.textContent).toBe(heading);
});

test.each([
  [404, 'Sold out', true, 'Sold out', [S.label_btn_back]],
  [404, 'Sold out', false, 'Sold out', [S.label_btn_try_again]],
  [404, undefined, true, S.title_error_general, [S.label_btn_try_again]],
  [429, 'Wait', true, S.title_error_general, [S.label_btn_try_again]],
  [503, 'Maintenance', true, S.title_error_general, [S.label_btn_try_again]],
])(
  'a page refused with %j, %j, from which one can go back: %j',
  async (httpStatus, message, canPop, title, ways) => {
    send.mockResolvedValue(
      err(new RemoteException('serverDefined', { httpStatus, serverError: { message } })),
    );
    await act(async () =>
      root.render(
        <FrameProvider canPop={canPop}>
          <Page />
        </FrameProvider>,
      ),
    );
    expect(place.querySelector('h1')?.textContent).toBe(title);
    expect(buttons()).toEqual(ways);
  },
);

test.each([
  ['page', <Page key="page" />],
  ['part of a page', <InnerServerPage key="part" request={{ params: {}, from: 'data' }} placeholder="" />],
])('a %s that the server keeps from guests leads them to sign-in', async (_, page) => {
  send.mockResolvedValue(err(new RemoteException('unAuthenticated', { httpStatus: 401 })));
  await act(async () => root.render(page));
  expect(buttons()).toEqual([S.label_connect_now]);
});
