let passed = 0;
let [lastDate, lastTime] = [Date.now(), performance.now()];

/**
 * Milliseconds since the app has begun, for whatever waits: a clock that is set back meanwhile makes no wait longer. Time
 * in which the phone slept counts too, which `performance.now()` leaves out.
 */
export function timePassed(): number {
  const [date, time] = [Date.now(), performance.now()];
  passed += Math.max(date - lastDate, time - lastTime);
  [lastDate, lastTime] = [date, time];
  return passed;
}
