// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { act, type ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { track } from '@/core/analytics';
import { RemoteException } from '@/core/failures';
import { http } from '@/core/http-client';
import { messenger } from '@/design/feedback/messenger';
import { type OrganismProps, PageParams, PageSignal } from '@/engine/organisms';
import { S } from '@/l10n/texts';
import { type RefreshSignal, refreshPage, useRefresh } from '@/navigation/refresh';
import { OrgCardLBalance } from './balances/large-balance/view';
import { OrgButton } from './controls/button/view';
import { OrgQuickActionsSmall } from './controls/quick-actions/small';
import { OrgContentBanner } from './media/banners/view';
import { OrgCardContentVocalCarousel } from './media/voice-announcements/view';
import { OrgListVoucher } from './offers/coupons/view';
import { purchasesOf } from './offers/purchases/view';
import { OrgListCardLActions } from './offers/service-actions/view';

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });

vi.stubGlobal('matchMedia', () => Object.assign(new EventTarget(), { matches: false }));

vi.mock('@/core/analytics', { spy: true });
vi.mock('@/platform/while-seen', () => ({ whileSeen: (_: Element, start: () => () => void) => start() }));
vi.mock('@/design/foundation/when-near', () => ({ whenNear: () => () => {} }));

const send = vi.spyOn(http, 'send');
const answers = (body: object) => send.mockResolvedValueOnce(ok({ status: 200, body }));

const place = document.body.appendChild(document.createElement('div'));
const root = createRoot(place);
const show = (view: ReactNode) => act(async () => root.render(view));
const tap = (label: string) =>
  act(async () => {
    const buttons = [...place.querySelectorAll('button')];
    buttons.find((one) => `${one.textContent}${one.ariaLabel}`.includes(label))?.click();
  });

beforeEach(() => {
  send.mockReset();
  messenger.hideSnackbar();
});
afterEach(() => show(null));

const button = { text: 'Renew', action: { path: '/renew', body: { id: '1' } } };

const onRefresh = vi.fn();
function Page() {
  useRefresh(['MY_LINE', 'MY_FAVORITES'], onRefresh);
  return <OrgButton json={{ enabled: 'true', mol_button: button }} />;
}

test('a button does what the server answers, also when that is a refusal', async () => {
  await show(<Page />);
  answers({ message: 'Not now', successful: 'false', refreshScreen: 'MY_LINE' });
  await tap('Renew');
  expect(send.mock.calls.map(([{ path, body }]) => [path, body])).toEqual([['/renew', { id: '1' }]]);
  expect(messenger.state.snackbar).toMatchObject({ message: 'Not now', sign: 'error' });
  expect(onRefresh).toHaveBeenCalledOnce();
});

test('a button that the page can’t describe comes from the server, as often as its page does, or not at all', async () => {
  const json = { request: { selfCall: 'true', path: '/button' } };
  const failure = err(new RemoteException('serverUndefined'));
  send.mockResolvedValueOnce(failure);
  await show(
    <PageSignal value="PAGE">
      <OrgButton json={json} />
    </PageSignal>,
  );
  expect(place.textContent).toBe('');
  for (const [answer, text] of [
    [{ enabled: 'true', mol_button: button }, 'Renew'],
    [{ enabled: 'true', mol_button: { ...button, text: 'End' } }, 'End'],
    [undefined, 'End'],
  ] as const) {
    send.mockResolvedValueOnce(answer ? ok({ status: 200, body: answer }) : failure);
    await act(async () => refreshPage('PAGE'));
    expect(place.textContent).toBe(text);
  }
  expect(send.mock.calls.map(([{ path }]) => path)).toEqual(Array(4).fill('/button'));
});

test('a subscription ends only once the customer has confirmed it', async () => {
  const action = {
    path: '/end',
    body: { actionName: 'UNSUBSCRIPTION' },
    successMessage: 'Ended',
  };
  await show(<OrgListCardLActions json={{ items: [{ label: 'End it', action }] }} />);
  await tap('End it');
  expect(send).not.toHaveBeenCalled();
  expect(messenger.state.dialogs.at(-1)?.description).toBe(S.description_unsubscribe);
  answers({});
  await act(async () => messenger.state.dialogs.at(-1)?.onPositive?.());
  expect(send).toHaveBeenCalledOnce();
  expect(messenger.state.snackbar).toMatchObject({ message: 'Ended', sign: 'success' });
});

function ServicePages(props: OrganismProps) {
  const told = (name: string) => (signal: RefreshSignal) =>
    onRefresh(signal.refresh ? `hidden ${name}` : name);
  useRefresh('/DetailServicePage', told('service'));
  useRefresh(['MY_FAVORITES', 'MY_SERVICES'], told('list'));
  return <OrgListCardLActions {...props} />;
}

test.each([
  ['ADD_FAVORITE', { refreshScreen: 'MY_FAVORITES' }],
  ['ADD_FAVORITE', {}],
  ['REMOVE_FAVORITE', { refreshScreen: '/DetailServicePage' }],
  ['UNSUBSCRIPTION', {}],
])('the service and the list behind it show %s, also after the answer %j', async (actionName, answer) => {
  onRefresh.mockClear();
  await show(
    <ServicePages json={{ items: [{ label: 'Do it', action: { path: '/do', body: { actionName } } }] }} />,
  );
  answers(answer);
  await tap('Do it');
  if (actionName === 'UNSUBSCRIPTION') await act(async () => messenger.state.dialogs.at(-1)?.onPositive?.());
  // What can still be read stays, unless a service shows as one that it no longer is.
  const pages = actionName === 'UNSUBSCRIPTION' ? ['hidden list', 'hidden service'] : ['list', 'service'];
  expect(onRefresh.mock.calls.flat().sort()).toEqual(pages);
});

test.each([
  ['timeout', ['hidden list', 'hidden service']],
  ['unAuthenticated', []],
] as const)('after %s instead of an answer to the end of a service, %j load again', async (kind, shown) => {
  onRefresh.mockClear();
  const action = { path: '/end', body: { actionName: 'UNSUBSCRIPTION' } };
  await show(<ServicePages json={{ items: [{ label: 'End it', action }] }} />);
  send.mockResolvedValueOnce(err(new RemoteException(kind)));
  await tap('End it');
  await act(async () => messenger.state.dialogs.at(-1)?.onPositive?.());
  expect(onRefresh.mock.calls.flat().sort()).toEqual(shown);
});

const Favourites = purchasesOf('favorites');

test('a list of purchases tells once that it was seen', async () => {
  const json = { destinationModel: { track: { eventName: 'Seen', properties: { a: 1 } } } };
  await show(<Favourites json={json} />);
  await show(<Favourites json={{ ...json, items: [{}] }} />);
  expect(vi.mocked(track).mock.calls.filter(([name]) => name === 'Seen')).toEqual([['Seen', { a: 1 }]]);
});

test.each([
  [{}, 'success', 2],
  [{ refreshScreen: '/DetailServicePage' }, 'success', 2],
  [{ message: 'Removed' }, 'note', 2],
  [{ message: 'Not now', successful: 'false' }, 'error', 2],
  [{ successful: 'false' }, 'error', 2],
])('a favourite’s button, answered with %j, tells %s and reloads %i pages', async (answer, sign, pages) => {
  onRefresh.mockClear();
  const json = {
    items: [{ title: 'Music', button: { action: { path: '/forget', screenName: 'MY_LINE' } } }],
  };
  await show(
    <PageParams value={{ screenName: 'MY_FAVORITES' }}>
      <Page />
      <Favourites json={json} />
    </PageParams>,
  );
  answers(answer);
  await tap(S.label_remove_from_favorite);
  expect(send.mock.lastCall?.[0].path).toBe('/forget');
  expect(messenger.state.snackbar).toMatchObject({ sign });
  expect(onRefresh).toHaveBeenCalledTimes(pages);
});

test.each([
  [{ path: '/tiles' }, 1, 'Newer'],
  [undefined, 0, 'Older'],
])('quick actions with the action %j ask %i times for a signal', async (action, times, label) => {
  const json = { action, quickActions: [{ label: 'Older' }] };
  await show(<OrgQuickActionsSmall json={json} screenName="MY_WALLET" />);
  answers({ organisms: { org1: { quickActions: [{ label: 'Newer' }] } } });
  await act(async () => refreshPage('MY_WALLET_REFRESH_DATA'));
  expect(send).toHaveBeenCalledTimes(times);
  expect(place.textContent).toBe(label);
});

test('quick actions ask at the server’s own path, and an answer without tiles leaves none', async () => {
  const json = { action: { path: '/public/tiles' }, quickActions: [{ label: 'Older' }] };
  answers({ organisms: { org1: {} } });
  await show(<OrgQuickActionsSmall json={json} screenName="MY_LINE" />);
  expect(send.mock.lastCall?.[0].path).toBe('/public/tiles');
  expect(place.textContent).toBe('');
});

test.each([
  [{ zone: 'line' }, 1],
  [{}, 0],
  [undefined, 0],
])('banners whose action has the body %j ask %i times at first and for a signal', async (body, times) => {
  await show(<OrgContentBanner json={{ action: { path: '/banners', body } }} screenName="MY_LINE" />);
  expect(send).toHaveBeenCalledTimes(times);
  send.mockClear();
  answers({});
  await act(async () => refreshPage('MY_LINE_REFRESH_BANNER'));
  expect(send).toHaveBeenCalledTimes(times);
});

test.each([{ organisms: { org1: { items: [] } } }, { organisms: {} }, undefined])(
  'after the answer %j, no room is kept for banners when they are asked for again',
  async (answer) => {
    if (answer) answers(answer);
    else send.mockResolvedValueOnce(err(new RemoteException('timeout')));
    const json = { action: { path: '/banners', body: { zone: 'line' } } };
    await show(<OrgContentBanner json={json} screenName="MY_LINE" />);
    send.mockReturnValueOnce(new Promise(() => {}));
    await act(async () => refreshPage('MY_LINE_REFRESH_BANNER'));
    expect(send).toHaveBeenCalledTimes(2);
    expect(place.childElementCount).toBe(0);
  },
);

test('banners move on by themselves until one is tapped', async ({ onTestFinished }) => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  const scrollTo = vi.fn();
  Element.prototype.scrollTo = scrollTo;
  const json = { items: [{ label: 'First', destinationModel: {} }, { label: 'Second' }] };
  await show(<OrgContentBanner key="untouched" json={json} />);
  vi.advanceTimersByTime(5000);
  await show(<OrgContentBanner key="tapped" json={json} />);
  await tap('First');
  vi.advanceTimersByTime(60_000);
  expect(scrollTo).toHaveBeenCalledOnce();
});

test.each([
  ['MY_WALLET', { any: { items: [{ id: 'b', title: 'Newer' }] } }, 'Newer'],
  ['MY_WALLET', { any: {} }, ''],
  ['MY_WALLET', {}, 'Older'],
  ['WELCOME', { any: { items: [{ id: 'b', title: 'Newer' }] } }, 'Older'],
])('announcements on %s, answered with %j, show “%s”', async (screenName, answer, shown) => {
  const json = {
    request: { path: '/voices', requestParams: { a: 1 } },
    items: [{ id: 'a', title: 'Older' }],
  };
  await show(<OrgCardContentVocalCarousel json={json} screenName={screenName} />);
  answers(answer);
  await act(async () => refreshPage('MY_WALLET_REFRESH_DATA'));
  const asked = screenName === 'MY_WALLET' ? [['/voices', { a: 1 }]] : [];
  expect(send.mock.calls.map(([{ path, body }]) => [path, body])).toEqual(asked);
  expect(place.textContent).toBe(shown);
});

test('a coupon is copied as it is shown, a blank one not at all, and a refusal is told', async () => {
  const writeText = vi.fn().mockResolvedValueOnce(undefined).mockRejectedValue(new Error('refused'));
  Object.assign(navigator, { clipboard: { writeText } });
  await show(<OrgListVoucher json={{ items: [{ title: 'A&#x2F;B' }, { title: '' }, {}] }} />);
  expect(place.querySelectorAll('button')).toHaveLength(1);
  await tap('A/B');
  expect(writeText).toHaveBeenCalledWith('A/B');
  await tap('A/B');
  expect(messenger.state.snackbar).toMatchObject({ sign: 'error' });
});

test('a wallet’s amount that came with the page is seen until a newer one has been hidden', async () => {
  const action = { path: '/balance', destinationModel: { access_mode: { enable: 'true' } } };
  await show(<OrgCardLBalance json={{ amount: { value: '100' }, action }} screenName="MY_WALLET" />);
  const eye = () => act(async () => place.querySelector('button')?.click());
  expect(place.textContent).toContain('100');
  answers({ organisms: { org1: { amount: { value: '250' } } } });
  await eye();
  expect(place.textContent).toContain('250');
  await eye();
  expect(place.textContent).toContain('******');
});

test.each([
  [{ title: 'Pass', price: { value: '500' } }, 'Pass500'],
  [{ title: 'Pass' }, 'Pass'],
  [{ title: 'Top-up' }, 'Top-up1000'],
])('the line’s card tells of the last operation %j as "%s"', async (transaction, told) => {
  const last = { title: 'Top-up', price: { value: '1000' } };
  answers({ organisms: { org1: { amount: { value: '250' }, transaction } } });
  const json = { transaction: last, action: { path: '/credit', body: {} } };
  await show(<OrgCardLBalance key={told} json={json} screenName="MY_LINE" />);
  expect(place.textContent?.replace(/\s/g, '')).toMatch(new RegExp(`250${told}$`));
});
