import { useEffect, useReducer } from 'react';
import { timePassed } from './time-passed';

/** Whole seconds until a moment of `timePassed`, counted down in the view until it has come. */
export function useSecondsUntil(moment: number): number {
  const [, countDown] = useReducer((count) => count + 1, 0);
  const seconds = Math.max(0, Math.ceil((moment - timePassed()) / 1000));
  useEffect(() => {
    if (seconds === 0) return;
    const untilNext = moment - timePassed() - (seconds - 1) * 1000;
    const timer = setTimeout(countDown, untilNext);
    return () => clearTimeout(timer);
  });
  return seconds;
}
