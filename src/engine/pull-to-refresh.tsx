import { type ReactNode, useEffect, useRef } from 'react';
import styles from './pull-to-refresh.module.css';

const TRIGGER = 72;
/** The page follows the finger ever more slowly. */
const reachOf = (distance: number) => (TRIGGER * 2 * distance) / (distance + TRIGGER * 2);

/** Runs `onRefresh` when the customer pulls the page down from its top, and shows that it runs. */
export function PullToRefresh({
  onRefresh,
  children,
}: {
  onRefresh: () => Promise<unknown>;
  children: ReactNode;
}) {
  const area = useRef<HTMLDivElement>(null);
  const indicator = useRef<HTMLDivElement>(null);
  const refresh = useRef(onRefresh);
  refresh.current = onRefresh;

  useEffect(() => {
    const place = area.current;
    const mark = indicator.current;
    if (!place || !mark) return;
    const scroller = place.closest('[data-scrolls]') ?? document.documentElement;
    let start: { x: number; y: number } | undefined;
    let pulled = 0;
    let busy = false;

    const show = (height: number) => {
      pulled = height;
      mark.style.setProperty('--pulled', `${height}px`);
      mark.style.setProperty('--progress', String(height / TRIGGER));
    };
    const begin = ({ touches: [touch, second] }: TouchEvent) => {
      start =
        touch && !second && !busy && scroller.scrollTop <= 0
          ? { x: touch.clientX, y: touch.clientY }
          : undefined;
    };
    const pull = (event: TouchEvent) => {
      const touch = event.touches[0];
      if (!start || !touch) return;
      const down = touch.clientY - start.y;
      // A swipe to the side or upward belongs to what lies under the finger.
      if (!pulled && (down <= 0 || Math.abs(touch.clientX - start.x) > down)) {
        start = undefined;
        return;
      }
      event.preventDefault();
      mark.removeAttribute('data-resting');
      show(reachOf(Math.max(0, down)));
    };
    const release = async () => {
      if (!start) return;
      start = undefined;
      mark.dataset.resting = '';
      if (pulled < TRIGGER) return show(0);
      busy = true;
      mark.dataset.refreshing = '';
      show(TRIGGER);
      await refresh.current().finally(() => {
        busy = false;
        mark.removeAttribute('data-refreshing');
        show(0);
      });
    };
    const stop = new AbortController();
    const { signal } = stop;
    place.addEventListener('touchstart', begin, { passive: true, signal });
    place.addEventListener('touchmove', pull, { passive: false, signal });
    place.addEventListener('touchend', release, { signal });
    place.addEventListener('touchcancel', release, { signal });
    return () => stop.abort();
  }, []);

  return (
    <div ref={area} className={styles.area}>
      <div ref={indicator} className={styles.indicator} aria-hidden>
        <div className={styles.ring} />
      </div>
      {children}
    </div>
  );
}
