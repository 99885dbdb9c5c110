import { CoverImage } from '@/design/pictures/cover-image';
import styles from './card-preview.module.css';

type Props = {
  /** A CSS length. */
  width: string;
  /** What the picture belongs to, for those who don't see it. */
  label: string;
  coverUrl: string | undefined;
  onTap: () => void;
};

/** A bare picture to open. */
export const CardPreview = ({ width, label, coverUrl, onTap }: Props) => (
  <button
    type="button"
    className={styles.card}
    style={{ inlineSize: width }}
    aria-label={label}
    onClick={onTap}
  >
    <CoverImage url={coverUrl} height="100%" />
  </button>
);
