import 'fake-indexeddb/auto';
import { beforeEach, expect, test, vi } from 'vitest';
import { identify, resetIdentity, startAnalytics, traceRequest, track, trackScreen } from './analytics';
import { localStore } from './local-store';
import { applyConfiguration } from './settings';

const fetch = vi.fn<(path: string, init: { body: string }) => Promise<Response>>();
const page = Object.assign(new EventTarget(), { visibilityState: 'visible' });

async function collected() {
  page.visibilityState = 'hidden';
  page.dispatchEvent(new Event('visibilitychange'));
  await Promise.resolve();
  return fetch.mock.calls
    .splice(0)
    .flatMap(([, { body }]) => body.split('\n'))
    .map((line) => JSON.parse(line))
    .map(({ type, name, properties }) => [type, name, properties]);
}

const windowEvents = new EventTarget();
vi.stubGlobal('fetch', fetch);
vi.stubGlobal('document', page);
vi.stubGlobal('addEventListener', windowEvents.addEventListener.bind(windowEvents));
applyConfiguration({ tenantId: 'CI', enable_general_log: false });
startAnalytics();

beforeEach(() => {
  fetch.mockResolvedValue(new Response());
  localStore.write('MSISDN', '2250707070707');
  localStore.remove('COLLECT_DATA');
});

test('events say whose they are, and wait for a network', async () => {
  fetch.mockRejectedValueOnce(new TypeError('offline'));
  track('Tapped', { organism_title: 'L&#x27;offre', count: 1 });
  expect(await collected()).toHaveLength(1);
  track('Tapped without more');
  trackScreen('Home', { user_id: 'other' });
  expect(await collected()).toEqual([
    ['track', 'Tapped', { tenant_id: 'CI', user_id: '2250707070707', organism_title: "L'offre", count: 1 }],
    ['track', 'Tapped without more', { tenant_id: 'CI' }],
    ['screen', 'Home', { tenant_id: 'CI', user_id: 'other' }],
  ]);
});

test('every line names this installation, by an id that outlasts a sign-out', async () => {
  track('Tapped');
  resetIdentity();
  const sent = collected();
  const lines = fetch.mock.lastCall?.[1].body.split('\n').map((line) => JSON.parse(line).anonymousId);
  await sent;
  expect(lines).toEqual([expect.stringMatching(/^[\da-f-]{36}$/), localStore.peek('ANONYMOUS_ID')]);
  expect(lines?.[0]).toBe(lines?.[1]);
});

test('who refuses the collection is left alone, except by what is forced', async () => {
  localStore.write('COLLECT_DATA', false);
  track('Tapped', {});
  trackScreen('Home');
  traceRequest('POST', new URL('https://tavik.example/api/user-info'))(200);
  track('User Signed In', {}, { force: true });
  identify('2250707070707', { tenantId: 'CI' });
  resetIdentity();
  expect((await collected()).map(([type, name]) => [type, name])).toEqual([
    ['track', 'User Signed In'],
    ['identify', '2250707070707'],
    ['identify', ''],
  ]);
});

test('a call is timed under its path alone', async () => {
  traceRequest('GET', new URL('https://tavik.example/api/partner?token=secret'))(404);
  expect(await collected()).toEqual([
    ['trace', 'GET /api/partner', { status: 404, milliseconds: expect.any(Number) }],
  ]);
});

test('an uncaught error is told once, without the texts that it quotes', async () => {
  const fail = () => {
    const error = new SyntaxError('Unexpected token in t":"2580","em"');
    windowEvents.dispatchEvent(Object.assign(new Event('unhandledrejection'), { reason: error }));
  };
  fail();
  fail();
  const crashes = await collected();
  expect(crashes).toMatchObject([
    ['crash', 'Unexpected token in t"…"', { stack: expect.stringContaining('at ') }],
  ]);
  expect(JSON.stringify(crashes)).not.toContain('2580');
});
