import { plainText } from '@/core/text';
import { Icon } from '../pictures/icon';
import styles from './video-button.module.css';

type Props = { icon: string; label: string; onPressed: () => void };

/** The round button over a media preview. */
export function VideoButton({ icon, label, onPressed }: Props) {
  return (
    <button type="button" className={styles.button} aria-label={plainText(label)} onClick={onPressed}>
      <Icon name={icon} />
    </button>
  );
}
