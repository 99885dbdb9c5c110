import { isBlank } from '@/core/text';
import { Tappable } from '@/design/buttons/tappable';
import { CoverImage } from '@/design/pictures/cover-image';
import { BasicThumbnail } from '@/design/pictures/thumbnail';
import { BasicText } from '@/design/text/text';
import styles from './card-image-cover-overlay.module.css';

type Props = {
  title: string | undefined;
  label?: string;
  thumbnailUrl?: string;
  coverUrl: string | undefined;
  onTap?: () => void;
};

/** A picture with its texts over it. */
export const CardImageCoverOverlay = ({ title, label, thumbnailUrl, coverUrl, onTap }: Props) => (
  <Tappable className={styles.card} onTap={onTap}>
    <CoverImage url={coverUrl} height="auto" />
    <span className={styles.content}>
      {!(isBlank(label) && isBlank(thumbnailUrl)) && (
        <span className={styles.label}>
          {!isBlank(thumbnailUrl) && (
            <BasicThumbnail
              type="imageWithoutSquare"
              url={thumbnailUrl}
              asset="atom_specialicon_missedimg_m.svg"
              size={30}
            />
          )}
          {!isBlank(label) && <BasicText textType="labelSmall" text={label} color="#fff" />}
        </span>
      )}
      <BasicText textType="titleMedium" text={title} color="#fff" className={styles.title} />
    </span>
  </Tappable>
);
