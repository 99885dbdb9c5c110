import { BasicThumbnail } from '../pictures/thumbnail';
import styles from './caption-strip.module.css';
import { BasicText } from './text';

type Props = { imageUrl?: string; title?: string; subtitle?: string; textColor?: string };

/** Tells under a banner what it is about. */
export function Surface({ imageUrl, title, subtitle, textColor }: Props) {
  return (
    <div className={styles.strip}>
      <BasicThumbnail type="imageSquare" url={imageUrl} />
      <span className={styles.texts}>
        <BasicText textType="titleSmall" text={title} color={textColor} maxLines={1} />
        <BasicText textType="labelMedium" text={subtitle || '\u00a0'} color={textColor} maxLines={1} />
      </span>
    </div>
  );
}
