// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { afterEach, expect, test, vi } from 'vitest';
import { http } from '@/core/http-client';
import { secretCode } from './secret-code';

const code = { em: 'keyboard', secret: '0a37' };

afterEach(() => vi.useRealTimers());

test('a code serves for 300 seconds after the last accepted check, then asks once for it again', () => {
  vi.useFakeTimers();
  const expired = vi.fn();
  secretCode.onExpired(expired);
  secretCode.hold(code);
  vi.advanceTimersByTime(200_000);
  secretCode.hold(code);
  vi.advanceTimersByTime(299_999);
  expect(secretCode.current()).toEqual(code);
  vi.advanceTimersByTime(1);
  expect(secretCode.current()).toBeUndefined();
  expect(expired).toHaveBeenCalledTimes(1);
});

test.each([
  ['time that passed while the phone slept counts', 301_000],
  ['a clock that is set back gives no code more time', -3_600_000],
])('%s', (_, jump) => {
  vi.useFakeTimers();
  secretCode.hold(code);
  vi.setSystemTime(Date.now() + jump);
  document.dispatchEvent(new Event('visibilitychange'));
  expect(secretCode.current()).toBeUndefined();
});

test.each([
  ['under a code of its own', 400, { code: 'CLAVIER_PERIME' }, code, false],
  ['without any code', 403, {}, { card: code }, false],
  ['as too old, as a fault of its own', 500, { code: 'BR_200_200-KEYPAD_EXPIRED' }, code, false],
  ['under a code of its own, as a fault', 500, { code: 'CLAVIER_PERIME' }, code, false],
  ['for what the customer is', 400, { code: 'BR_120_400' }, code, true],
  ['by a fault', 500, { code: '500' }, code, true],
  ['that was sent without the code', 400, { code: 'CLAVIER_PERIME' }, { page: 'HOME' }, true],
])('what is refused %s has the code asked for anew, or not', async (_, status, answer, body, isKept) => {
  vi.stubGlobal('fetch', async () => Response.json(answer, { status }));
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const expired = vi.fn();
  const forget = secretCode.onExpired(expired);
  secretCode.hold(code);
  await http.send({ method: 'POST', path: '/screens/data', body });
  expect(secretCode.current() !== undefined).toBe(isKept);
  // What the code has opened closes in any case.
  vi.advanceTimersByTime(300_000);
  expect(expired).toHaveBeenCalledOnce();
  forget();
});
