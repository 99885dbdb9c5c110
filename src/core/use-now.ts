import { useEffect, useEffectEvent, useReducer } from 'react';

/** The time, for views that follow the clock: they are drawn again every so many milliseconds. */
export function useNow(every = 30_000): Date {
  const [, redraw] = useReducer((ticks: number) => ticks + 1, 0);
  useEffect(() => {
    const timer = setInterval(redraw, every);
    return () => clearInterval(timer);
  }, [every]);
  return new Date();
}

/** So long away, and what follows the clock is out of date. */
const AWAY = 10 * 60_000;

/** Calls `reload` when the customer comes back to the app after a while. */
export function useReturn(reload: () => void): void {
  const onReturn = useEffectEvent(reload);
  useEffect(() => {
    let left = Number.POSITIVE_INFINITY;
    const follow = () => {
      if (document.visibilityState === 'visible' && Date.now() - left > AWAY) onReturn();
      left = document.visibilityState === 'visible' ? Number.POSITIVE_INFINITY : Date.now();
    };
    document.addEventListener('visibilitychange', follow);
    return () => document.removeEventListener('visibilitychange', follow);
  }, []);
}
