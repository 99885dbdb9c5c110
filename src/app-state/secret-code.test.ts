// @vitest-environment jsdom
import { afterEach, expect, test, vi } from 'vitest';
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
