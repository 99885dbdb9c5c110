import { type PointerEvent, type ReactNode, useRef } from 'react';
import styles from './zoom.module.css';

const MIN_SCALE = 0.8;

type Props = { children: ReactNode; maxScale?: number };

/** Two fingers enlarge the content; it springs back when they leave. */
export function Zoom({ children, maxScale = 3 }: Props) {
  const fingers = useRef(new Map<number, { x: number; y: number }>());
  const pinch = useRef({ distance: 1, scale: 1 });

  const distance = () => {
    const [first, second] = [...fingers.current.values()];
    return first && second ? Math.hypot(first.x - second.x, first.y - second.y) : 0;
  };

  const start = (event: PointerEvent<HTMLDivElement>) => {
    const box = event.currentTarget;
    fingers.current.set(event.pointerId, { x: event.clientX, y: event.clientY });
    box.setPointerCapture(event.pointerId);
    if (fingers.current.size !== 2) return;
    // On its way back, the content stops where it is.
    const scale = new DOMMatrix(getComputedStyle(box).transform).a;
    pinch.current = { distance: distance(), scale };
    box.style.transition = 'none';
    box.style.transform = `scale(${scale})`;
  };

  const move = (event: PointerEvent<HTMLDivElement>) => {
    if (!fingers.current.has(event.pointerId)) return;
    fingers.current.set(event.pointerId, { x: event.clientX, y: event.clientY });
    if (fingers.current.size !== 2) return;
    const scale = (pinch.current.scale * distance()) / pinch.current.distance;
    event.currentTarget.style.transform = `scale(${Math.min(maxScale, Math.max(MIN_SCALE, scale))})`;
  };

  const end = (event: PointerEvent<HTMLDivElement>) => {
    fingers.current.delete(event.pointerId);
    event.currentTarget.style.transition = '';
    event.currentTarget.style.transform = '';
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
