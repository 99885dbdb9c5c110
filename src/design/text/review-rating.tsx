import { Icon } from '../pictures/icon';
import styles from './review-rating.module.css';

type Props = {
  /** Of five stars; 0 before any is chosen. */
  rating: number;
  onChanged: (rating: number) => void;
  label: string;
};

/** Five stars to choose from. A second tap on the first one takes it back. */
export const ReviewRating = ({ rating, onChanged, label }: Props) => (
  <fieldset className={styles.stars} aria-label={label}>
    {[1, 2, 3, 4, 5].map((star) => (
      <button
        key={star}
        type="button"
        aria-label={`${star}/5`}
        aria-pressed={star <= rating}
        onClick={() => onChanged(star === 1 && rating === 1 ? 0 : star)}
      >
        <Icon
          name={star <= rating ? 'atom_primaryicon_star_filled.svg' : 'atom_primaryicon_star_outlined.svg'}
          size={38}
        />
      </button>
    ))}
  </fieldset>
);
