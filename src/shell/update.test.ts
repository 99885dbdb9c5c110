// @vitest-environment jsdom
import { expect, test, vi } from 'vitest';
import { keepOnPhone } from './update';

test('an installation that the network breaks off is tried again when it is back', async () => {
  vi.stubEnv('DEV', false);
  vi.useFakeTimers();
  const register = vi.fn().mockRejectedValueOnce(new TypeError('Failed to fetch'));
  Object.assign(navigator, { serviceWorker: { register } });
  const kept = keepOnPhone();
  await vi.runAllTimersAsync();
  expect(register).toHaveBeenCalledTimes(1);
  dispatchEvent(new Event('online'));
  await kept;
  expect(register).toHaveBeenCalledTimes(2);
});
