import { useEffect, useReducer } from 'react';

/** The time, for views that follow the clock: they are drawn again every so many milliseconds. */
export function useNow(every = 30_000): Date {
  const [, redraw] = useReducer((ticks: number) => ticks + 1, 0);
  useEffect(() => {
    const timer = setInterval(redraw, every);
    return () => clearInterval(timer);
  }, [every]);
  return new Date();
}
