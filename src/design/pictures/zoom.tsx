import { type PointerEvent, type ReactNode, useRef } from 'react';
import styles from './zoom.module.css';

type Props = { children: ReactNode; maxScale?: number };

const atRest = { scale: 1, x: 0, y: 0 };

/** Two fingers enlarge the content where they are. It stays so until they make it small again, and one finger moves it. */
export function Zoom({ children, maxScale = 3 }: Props) {
  const fingers = useRef(new Map<number, { x: number; y: number }>());
  const view = useRef(atRest);
  /** How all of it was when the last finger came or went. */
  const hold = useRef({ ...atRest, gripX: 0, gripY: 0, spread: 1 });

  /** The middle of the fingers, and how far apart they are. */
  const grip = () => {
    const [first = { x: 0, y: 0 }, second = first] = fingers.current.values();
    const spread = Math.hypot(first.x - second.x, first.y - second.y) || 1;
    return { gripX: (first.x + second.x) / 2, gripY: (first.y + second.y) / 2, spread };
  };

  const start = (event: PointerEvent<HTMLDivElement>) => {
    fingers.current.set(event.pointerId, { x: event.clientX, y: event.clientY });
    event.currentTarget.setPointerCapture(event.pointerId);
    hold.current = { ...view.current, ...grip() };
  };

  const move = (event: PointerEvent<HTMLDivElement>) => {
    if (!fingers.current.has(event.pointerId)) return;
    fingers.current.set(event.pointerId, { x: event.clientX, y: event.clientY });
    const box = event.currentTarget;
    const { left, top, width, height } = (box.parentElement ?? box).getBoundingClientRect();
    const before = hold.current;
    const now = grip();
    const scale = Math.min(maxScale, Math.max(1, (before.scale * now.spread) / before.spread));
    // What was under the fingers stays there, as far as the content still reaches both edges.
    const along = (from: number, to: number, middle: number, offset: number, size: number) => {
      const room = ((scale - 1) * size) / 2;
      const place = to - middle - ((from - middle - offset) * scale) / before.scale;
      return Math.min(room, Math.max(-room, place));
    };
    const x = along(before.gripX, now.gripX, left + width / 2, before.x, width);
    const y = along(before.gripY, now.gripY, top + height / 2, before.y, height);
    view.current = { scale, x, y };
    box.style.transform = `translate(${x}px, ${y}px) scale(${scale})`;
  };

  const end = (event: PointerEvent<HTMLDivElement>) => {
    fingers.current.delete(event.pointerId);
    hold.current = { ...view.current, ...grip() };
  };

  return (
    <div
      className={styles.zoom}
      onPointerDown={start}
      onPointerMove={move}
      onPointerUp={end}
      onPointerCancel={end}
    >
      {children}
    </div>
  );
}
