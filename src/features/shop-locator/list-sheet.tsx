import { type PointerEvent, type ReactNode, useRef, useState } from 'react';
import { S } from '@/l10n/texts';
import styles from './list-sheet.module.css';

/** Shares of the page's height. */
const LOWEST = 0.35;
const HIGHEST = 0.9;
/** A finger that taps moves up to this many pixels. */
const WOBBLE = 8;

/** Over the map, a sheet whose handle is dragged or tapped; without a map, the whole page. */
export function ListSheet({ isOverMap, children }: { isOverMap: boolean; children: ReactNode }) {
  const sheet = useRef<HTMLDivElement>(null);
  const [share, setShare] = useState(LOWEST);
  const [isDragged, setDragged] = useState(false);
  const start = useRef({ y: 0, share, hasMoved: false });
  const isHigh = share > (LOWEST + HIGHEST) / 2;

  const grab = ({ clientY, currentTarget, pointerId }: PointerEvent) => {
    currentTarget.setPointerCapture(pointerId);
    start.current = { y: clientY, share, hasMoved: false };
  };
  const drag = ({ clientY, buttons }: PointerEvent) => {
    const raised = start.current.y - clientY;
    if (!buttons || (!isDragged && Math.abs(raised) < WOBBLE)) return;
    start.current.hasMoved = true;
    const asked = start.current.share + raised / (sheet.current?.parentElement?.clientHeight ?? Infinity);
    setDragged(true);
    setShare(Math.min(HIGHEST, Math.max(LOWEST, asked)));
  };
  return (
    <div
      ref={sheet}
      className={`${styles.frame} ${isOverMap ? styles.sheet : ''}`}
      style={isOverMap ? { blockSize: `${100 * share}%`, transition: isDragged ? 'none' : undefined } : {}}
    >
      {isOverMap && (
        <button
          type="button"
          className={styles.handle}
          aria-label={S.label_store_list}
          aria-expanded={isHigh}
          onPointerDown={grab}
          onPointerMove={drag}
          onLostPointerCapture={() => setDragged(false)}
          onClick={({ detail }) => (detail && start.current.hasMoved) || setShare(isHigh ? LOWEST : HIGHEST)}
        />
      )}
      {children}
    </div>
  );
}
