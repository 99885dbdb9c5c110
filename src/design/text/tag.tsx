import { isBlank } from '@/core/text';
import { Icon } from '../pictures/icon';
import { NetworkPicture } from '../pictures/network-picture';
import styles from './tag.module.css';
import { BasicText } from './text';

type Props = {
  text: string | null | undefined;
  tagType?: 'small' | 'medium';
  /** Fills the tag where `hasBackground`, draws its border where `hasBorder`. */
  color?: string | null;
  textColor?: string;
  hasBackground?: boolean;
  hasBorder?: boolean;
  imageUrl?: string | null;
  icon?: string | null;
};

/** A status, a price or a category in a pill. */
export function BasicTag({
  text,
  tagType = 'small',
  color,
  textColor,
  hasBackground = true,
  hasBorder = false,
  imageUrl,
  icon,
}: Props) {
  return (
    <span
      className={`${styles.tag} ${styles[tagType]}`}
      style={{
        background: hasBackground && color ? color : undefined,
        border: hasBorder ? `1px solid ${color ?? 'var(--secondary)'}` : undefined,
      }}
    >
      {!isBlank(imageUrl) ? (
        <span className={styles.image}>
          <NetworkPicture url={imageUrl} fit="contain" />
        </span>
      ) : (
        !isBlank(icon) && <Icon name={icon} size={16} className={styles.image} />
      )}
      <BasicText textType="labelSmall" text={text} color={textColor} />
    </span>
  );
}
