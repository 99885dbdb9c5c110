import { type PointerEvent, useRef, useState } from 'react';
import { Icon } from '../pictures/icon';
import styles from './review-rating.module.css';

const STARS = [1, 2, 3, 4, 5];

const Star = ({ filled, size }: { filled: boolean; size: number }) => (
  <Icon
    name={filled ? 'atom_primaryicon_star_filled.svg' : 'atom_primaryicon_star_outlined.svg'}
    size={size}
  />
);

const Stars = (star: Parameters<typeof Star>[0]) => STARS.map((number) => <Star key={number} {...star} />);

/** Five stars to look at: 4.2 fills a fifth of the last one. */
export const RatingStars = ({ rating, size }: { rating: number; size: number }) => (
  <span className={styles.shown} role="img" aria-label={`${rating}/5`}>
    <Stars filled={false} size={size} />
    <span className={styles.filled} style={{ inlineSize: `${20 * rating}%` }}>
      <Stars filled size={size} />
    </span>
  </span>
);

type Props = {
  /** Of five stars; 0 before any is chosen. */
  rating: number;
  onChanged: (rating: number) => void;
  label: string;
};

/** In pixels: a finger that moves less has tapped. */
const SLOP = 8;

function starsUpTo({ clientX, currentTarget }: PointerEvent): number {
  const { left, right, width } = currentTarget.getBoundingClientRect();
  const passed = document.dir === 'rtl' ? right - clientX : clientX - left;
  return Math.min(5, Math.max(0, Math.round((5 * passed) / width)));
}

/** Five stars to tap or drag along. A second tap on the first one takes it back. */
export function ReviewRating({ rating, onChanged, label }: Props) {
  const pressedAt = useRef<number>(undefined);
  const [dragged, setDragged] = useState<number>();

  const drag = (event: PointerEvent) => {
    if (pressedAt.current === undefined || !event.buttons) return;
    if (dragged === undefined && Math.abs(event.clientX - pressedAt.current) < SLOP) return;
    // From here on no star gets the click.
    event.currentTarget.setPointerCapture(event.pointerId);
    setDragged(starsUpTo(event));
  };
  const endDrag = () => {
    pressedAt.current = undefined;
    setDragged(undefined);
  };
  return (
    <fieldset
      className={styles.stars}
      aria-label={label}
      onPointerDown={({ clientX }) => {
        pressedAt.current = clientX;
      }}
      onPointerMove={drag}
      onPointerUp={(event) => {
        if (event.currentTarget.hasPointerCapture(event.pointerId)) onChanged(starsUpTo(event));
        endDrag();
      }}
      onDragStart={(event) => event.preventDefault()}
      onPointerCancel={endDrag}
    >
      {STARS.map((star) => (
        <button
          key={star}
          type="button"
          aria-label={`${star}/5`}
          aria-pressed={star <= rating}
          onClick={() => onChanged(star === 1 && rating === 1 ? 0 : star)}
        >
          <Star filled={star <= (dragged ?? rating)} size={38} />
        </button>
      ))}
    </fieldset>
  );
}
