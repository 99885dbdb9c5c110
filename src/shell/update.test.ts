// @vitest-environment jsdom
import { expect, test, vi } from 'vitest';
import { keepOnPhone } from './update';

/** A worker that has begun to install itself, and ends so. */
function version(ending: 'installed' | 'redundant') {
  const worker = Object.assign(new EventTarget(), { state: 'installing' });
  setTimeout(() => {
    worker.state = ending;
    worker.dispatchEvent(new Event('statechange'));
  }, 1_000);
  return { installing: worker };
}

test('an installation that the network breaks off is tried again until it is whole', async () => {
  vi.stubEnv('DEV', false);
  vi.useFakeTimers();
  const register = vi
    .fn()
    .mockRejectedValueOnce(new TypeError('Failed to fetch'))
    .mockImplementationOnce(async () => version('redundant'))
    .mockImplementation(async () => version('installed'));
  Object.assign(navigator, { serviceWorker: { register } });
  const kept = keepOnPhone();
  await vi.advanceTimersByTimeAsync(6_000);
  expect(register).toHaveBeenCalledTimes(1);
  dispatchEvent(new Event('online'));
  await vi.advanceTimersByTimeAsync(2_000);
  expect(register).toHaveBeenCalledTimes(2);
  await vi.runAllTimersAsync();
  await kept;
  expect(register).toHaveBeenCalledTimes(3);
});
