import { expect, test, vi } from 'vitest';

test.each([
  ['the clock is set back by a day', -86_400_000, 5_000, 5_000],
  ['the phone sleeps, which stops one of its clocks', 60_000, 10, 60_000],
])('a wait counts the time that has passed, also when %s', async (_, byClock, running, passed) => {
  vi.useFakeTimers({ toFake: ['Date', 'performance'], now: Date.UTC(2026, 0, 2) });
  const { timePassed } = await import('./time-passed');
  const start = timePassed();
  vi.advanceTimersByTime(running);
  vi.setSystemTime(Date.UTC(2026, 0, 2) + byClock);
  expect(timePassed() - start).toBe(passed);
  vi.useRealTimers();
  vi.resetModules();
});
