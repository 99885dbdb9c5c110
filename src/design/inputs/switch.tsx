import { type CSSProperties, type PointerEvent, useRef, useState } from 'react';
import styles from './switch.module.css';

type Props = {
  value: boolean;
  /** Asked for the other value by a tap or a drag; the switch moves when `value` does. Without it, disabled. */
  onChanged?: (value: boolean) => void;
  /** What it switches, where no `<label>` says it by the switch's `id`. */
  label?: string;
  id?: string;
};

/** How far the thumb travels, in pixels. */
const TRAVEL = 20;
/** A finger that taps moves up to this many pixels. */
const WOBBLE = 8;
/** Within so many milliseconds, a click is the end of the drag before it. */
const SAME_GESTURE = 100;

export function Switch({ value, onChanged, label, id }: Props) {
  const [position, setPosition] = useState<number>();
  const drag = useRef({ startX: 0, endedAt: -Infinity });

  const towardsOn = (event: PointerEvent<HTMLInputElement>) => {
    const moved = event.clientX - drag.current.startX;
    return getComputedStyle(event.currentTarget).direction === 'rtl' ? -moved : moved;
  };

  return (
    <input
      type="checkbox"
      role="switch"
      className={styles.switch}
      id={id}
      aria-label={label}
      aria-checked={value}
      checked={value}
      disabled={!onChanged}
      style={
        position === undefined ? undefined : ({ '--position': position, '--slide': '0s' } as CSSProperties)
      }
      onPointerDown={(event) => {
        drag.current = { startX: event.clientX, endedAt: -Infinity };
      }}
      onPointerMove={(event) => {
        if (!event.buttons || !onChanged) return;
        const distance = towardsOn(event);
        if (position === undefined && Math.abs(distance) < WOBBLE) return;
        event.currentTarget.setPointerCapture(event.pointerId);
        setPosition(Math.min(1, Math.max(0, Number(value) + distance / TRAVEL)));
      }}
      onPointerUp={(event) => {
        if (position === undefined) return;
        drag.current.endedAt = event.timeStamp;
        if (position >= 0.5 !== value) onChanged?.(!value);
        setPosition(undefined);
      }}
      onPointerCancel={() => setPosition(undefined)}
      onChange={(event) => {
        if (event.timeStamp - drag.current.endedAt > SAME_GESTURE) onChanged?.(!value);
      }}
    />
  );
}
