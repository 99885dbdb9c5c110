import { Tappable } from '../buttons/tappable';
import { BasicText } from '../text/text';
import styles from './card-thumbnail.module.css';
import { NetworkPicture } from './network-picture';

type Props = {
  url: string | undefined;
  type?: 'imageSquare' | 'imageCircle';
  /** The name of a drawn picture. */
  placeholder?: string;
  title?: string;
  subtitle?: string;
  onTap?: () => void;
};

/** A large picture with its title and subtitle under it. */
export function CardThumbnail({ url, type = 'imageSquare', placeholder, title, subtitle, onTap }: Props) {
  return (
    <Tappable className={styles.card} onTap={onTap}>
      <span className={`${styles.picture} ${styles[type]}`}>
        <NetworkPicture url={url} placeholder={placeholder} />
      </span>
      <BasicText textType="labelMedium" text={title} color="var(--on-surface)" maxLines={2} />
      <BasicText textType="labelMedium" text={subtitle} maxLines={2} />
    </Tappable>
  );
}
