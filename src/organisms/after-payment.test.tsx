// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type AppException, type Outcome, RemoteException } from '@/core/failures';
import { type Answer, http } from '@/core/http-client';
import { loadOrganism, registerOrganism } from '@/engine/organisms';
import { ServerPage, usePage } from '@/engine/server-page';
import type { JsonMap } from '@/entities/codecs';
import { S } from '@/l10n/texts';
import { Signal } from '@/navigation/signals';
import { showNewBalances } from '@/payments/show-result';
import './balances/consumption/register';
import './balances/large-balance/register';
import './balances/line-summary/register';
import './balances/usage-details/register';
import './transactions/latest/register';

const near = vi.hoisted(() => {
  window.matchMedia = () => new EventTarget() as MediaQueryList;
  return { come: () => {} };
});
Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
vi.mock('@/design/foundation/when-near', () => ({
  whenNear: (_: Element, reach: () => void) => {
    near.come = reach;
  },
}));
vi.mock('@/engine/pull-to-refresh', () => ({
  PullToRefresh: ({ children }: { children: object }) => children,
}));
registerOrganism('org_dot', { view: async () => () => '.' });

const request = { path: '/own', selfCall: 'true' };
const action = { path: '/own', body: {} };
const text = (sum: string) => ({ text: sum });
const price = (value: string) => ({ value, currency: 'FCFA' });
const inBlock = (block: object) => ({ organisms: { org1: block } });

/** What the page brings of each, and what the block's own question is answered with. */
const BLOCKS: [name: string, page: (sum: string) => JsonMap, answer: (sum: string) => object][] = [
  ['org_list_card_l_history', () => ({ request }), (sum) => ({ grouppedSubItems: [{ label: text(sum) }] })],
  [
    'org_section_info_my_line',
    (sum) => ({ items: [{ label: text(sum) }], request: { path: '/own' } }),
    (sum) => ({ items: [{ label: text(sum) }] }),
  ],
  [
    'org_card_consumption',
    (sum) => ({ items: [{ price: price(sum) }], action }),
    (sum) => inBlock({ items: [{ price: price(sum) }] }),
  ],
  ['org_card_l_balance', (sum) => ({ amount: price(sum), action }), (sum) => inBlock({ amount: price(sum) })],
  ['org_usage_details_list', () => ({ request }), (sum) => ({ items: [{ subtitle: text(sum) }] })],
];

const place = document.body.appendChild(document.createElement('div'));
const root = createRoot(place);
const Page = ({ screenName }: { screenName: string }) => (
  <ServerPage
    controller={usePage({ params: { screenName }, from: 'data' }, [Signal.walletChanged, Signal.lineChanged])}
    hideAppBar
  />
);

const send = vi.spyOn(http, 'send');
const lost = err<Answer, AppException>(new RemoteException('network'));
const refused = err<Answer, AppException>(new RemoteException('serverDefined', { httpStatus: 400 }));
const says = (body: object) => () => ok<Answer, AppException>({ status: 200, body });
let own: () => Outcome<Answer> | Promise<Outcome<Answer>>;
let blocks: JsonMap[];
beforeEach(() => {
  send.mockReset();
  send.mockImplementation(async ({ path }) => {
    return path.endsWith('/own') ? own() : ok({ status: 200, body: { organisms: { ...blocks } } });
  });
});
afterEach(() => act(async () => root.render(null)));

const open = (screenName: string) => act(async () => root.render(<Page screenName={screenName} />));
const pay = (mayBePaid = true) => act(async () => showNewBalances({ mayBePaid }));
const asked = () => send.mock.calls.filter(([{ path }]) => path.endsWith('/own')).length;
const tryAgain = () =>
  [...place.querySelectorAll('button')].find(({ textContent }) => textContent === S.label_btn_try_again);

/** The next answer is late, and then lost. */
function loseLate() {
  let lose = () => {};
  own = () => new Promise((resolve) => (lose = () => resolve(lost)));
  return () => act(async () => lose());
}

const onMoneyPages = BLOCKS.flatMap((block) =>
  [Signal.home, Signal.line].map((on) => [on, ...block] as const),
);

test.each(onMoneyPages)(
  'on %s, %s shows nothing from before an operation that may be done, and asks once',
  async (screenName, name, page, answer) => {
    await loadOrganism(name);
    blocks = [{ organismName: name, ...page('111') }];
    own = says(answer('111'));
    await open(screenName);
    expect(place.textContent).toContain('111');

    let lose = loseLate();
    await pay(false);
    expect(place.textContent).toContain('111');
    await lose();
    expect(place.textContent).toContain('111');

    send.mockClear();
    lose = loseLate();
    await pay();
    expect(asked()).toBe(1);
    expect(place.textContent).not.toContain('111');
    expect(tryAgain()).toBeUndefined();
    await lose();
    expect(place.textContent).not.toContain('111');
    own = says(answer('222'));
    await act(async () => tryAgain()?.click());
    expect(place.textContent).toContain('222');
    expect(tryAgain()).toBeUndefined();
  },
);

test.each(BLOCKS)('in the open wallet, %s stays as it is', async (name, page, answer) => {
  await loadOrganism(name);
  blocks = [{ organismName: name, ...page('111') }];
  own = says(answer('111'));
  await open(Signal.wallet);
  const shown = place.textContent;
  const lose = loseLate();
  await pay();
  expect(place.textContent).toBe(shown);
  await lose();
  expect(place.textContent).toBe(shown);
});

const [, [organismName, summary, summarised]] = BLOCKS as [unknown, (typeof BLOCKS)[number]];

test('a block that is drawn only after the operation gives way too', async () => {
  await loadOrganism(organismName);
  const dot = { organismName: 'org_dot' };
  blocks = [dot, dot, { organismName, ...summary('111') }];
  await open(Signal.home);
  const lose = loseLate();
  await pay();
  await act(async () => near.come());
  expect(place.textContent).toBe('..');
  await lose();
  own = says(summarised('222'));
  await act(async () => dispatchEvent(new Event('online')));
  expect(place.textContent).toBe('..222');
});

test('what the page says since the operation holds, also where the block can’t be had', async () => {
  await loadOrganism(organismName);
  blocks = [{ organismName, ...summary('111') }];
  await open(Signal.home);
  blocks = [{ organismName, ...summary('222') }];
  own = async () => lost;
  await pay();
  expect(place.textContent).toBe('222');
});

test.each([
  ['refuses', () => refused],
  ['answers with nothing', says(null as never)],
  ['answers without a block', says({})],
  ['answers without an amount', says(inBlock({ title: 'Credit' }))],
])('where the server always %s when the block asks, its page goes on speaking for it', async (_, answer) => {
  await loadOrganism('org_card_l_balance');
  blocks = [{ organismName: 'org_card_l_balance', amount: price('111'), action }];
  own = answer;
  await open(Signal.line);
  await pay();
  expect(place.textContent).toContain('111');
});
