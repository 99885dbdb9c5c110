import { useEffect, useReducer } from 'react';

/** The time, for views that follow a programme: they are drawn again every 30 seconds. */
export function useNow(): Date {
  const [, redraw] = useReducer((ticks: number) => ticks + 1, 0);
  useEffect(() => {
    const timer = setInterval(redraw, 30_000);
    return () => clearInterval(timer);
  }, []);
  return new Date();
}
