import { CoverImage } from '@/design/pictures/cover-image';
import { Icon } from '@/design/pictures/icon';
import type { MediaType } from '@/entities/thumbnail';
import styles from './card-preview.module.css';

type Props = {
  /** A CSS length. */
  width: string;
  /** What the picture belongs to, for those who don't see it. */
  label: string;
  coverUrl: string | undefined;
  mediaType?: MediaType;
  onTap: () => void;
};

/** A bare picture to open. */
export const CardPreview = ({ width, label, coverUrl, mediaType, onTap }: Props) => (
  <button
    type="button"
    className={styles.card}
    style={{ inlineSize: width }}
    aria-label={label}
    onClick={onTap}
  >
    <CoverImage url={coverUrl} height="100%" />
    {mediaType === 'VIDEO' && (
      <span className={styles.play}>
        <Icon name="atom_primaryicon_play_filled.svg" color="#000" />
      </span>
    )}
  </button>
);
