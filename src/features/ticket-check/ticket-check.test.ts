// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { afterAll, expect, test, vi } from 'vitest';
import { applyConfiguration } from '@/core/settings';
import { verifyAccessScanEvent, verifyTickets } from './ticket-check';

applyConfiguration({ enable_general_log: false });
afterAll(() => vi.unstubAllGlobals());

const answerWith = (status: number, body: unknown) =>
  vi.stubGlobal('fetch', async () => Response.json(body, { status }));

test.each([
  [200, { code: 4004 }, 'checked'],
  [200, { successful: 'false', message: 'Porte B' }, 'refused: Porte B'],
  [200, { successful: false, code: 4003 }, 'already'],
  [201, {}, 'wrong'],
  [409, { code: 4003 }, 'already'],
  [500, { code: 4003 }, 'already'],
  [404, { code: '4004' }, 'wrong'],
  [400, { code: 4005, message: 'Le contrôle ouvre à 18 h.' }, 'refused: Le contrôle ouvre à 18 h.'],
  [400, {}, 'refused'],
  [404, '<html>', 'failure'],
  [401, { message: 'Session ended' }, 'failure'],
  [500, { code: 500 }, 'failure'],
  [503, {}, 'failure'],
])('a ticket answered with %d and %j is told as %s', async (status, body, told) => {
  answerWith(status, body);
  const verdict = (await verifyTickets('EVT', 'TK')).unwrapOr({ status: 'failure', reason: undefined });
  expect([verdict.status, verdict.reason].filter(Boolean).join(': ')).toBe(told);
});

test.each([
  [200, true, true],
  [200, false, false],
  [200, 'true', true],
  [200, {}, false],
  [202, true, false],
  [404, {}, 'failure'],
])('an event answered with %d and %j is accepted: %j', async (status, body, told) => {
  answerWith(status, body);
  expect((await verifyAccessScanEvent('EVT')).unwrapOr('failure')).toBe(told);
});

test('a ticket whose answer was lost is checked again as the same request', async () => {
  const ids: (string | null)[] = [];
  let answer = (): Response => {
    throw new TypeError('Failed to fetch');
  };
  vi.stubGlobal('fetch', async (_: URL, { headers }: { headers: Headers }) => {
    ids.push(headers.get('x-request-id'));
    return answer();
  });
  await verifyTickets('EVT', 'TK-lost');
  await verifyTickets('EVT', 'TK-other');
  answer = () => new Response(null, { status: 502, headers: { 'x-gateway-failure': 'timeout' } });
  await verifyTickets('EVT', 'TK-lost');
  await verifyTickets('EVT', 'TK-lost');
  const [first, other, repeated, anew] = ids;
  expect(repeated).toBe(first);
  expect(new Set([first, other, anew]).size).toBe(3);
});
