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

export function SwitchM3({ value, onChanged, label, id }: Props) {
  const [position, setPosition] = useState<number>();
  const drag = useRef({ startX: 0, moved: false });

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
        drag.current = { startX: event.clientX, moved: false };
      }}
      onPointerMove={(event) => {
        if (!event.buttons || !onChanged) return;
        const distance = towardsOn(event);
        if (!drag.current.moved && Math.abs(distance) < 4) return;
        drag.current.moved = true;
        event.currentTarget.setPointerCapture(event.pointerId);
        setPosition(Math.min(1, Math.max(0, Number(value) + distance / TRAVEL)));
      }}
      onPointerUp={() => {
        if (position !== undefined && position >= 0.5 !== value) onChanged?.(!value);
        setPosition(undefined);
        // With a mouse, a click follows the drag at once: it is no tap.
        setTimeout(() => {
          drag.current.moved = false;
        });
      }}
      onPointerCancel={() => setPosition(undefined)}
      onClick={(event) => drag.current.moved && event.preventDefault()}
      onChange={() => onChanged?.(!value)}
    />
  );
}
