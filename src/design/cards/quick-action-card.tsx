import { isBlank, plainText } from '@/core/text';
import { S } from '@/l10n/texts';
import { Tappable } from '../buttons/tappable';
import { Glyph } from '../pictures/glyph';
import { Icon } from '../pictures/icon';
import { LabelledPicture } from '../pictures/labelled-picture';
import { NetworkPicture } from '../pictures/network-picture';
import { BasicThumbnail } from '../pictures/thumbnail';
import { BasicText } from '../text/text';
import styles from './quick-action-card.module.css';

type Props = {
  title?: string;
  /** The name of a drawn picture; without it the one at `imageUrl` is shown. */
  icon?: string;
  imageUrl?: string;
  shape?: 'circle' | 'square';
  /** The picture fills the whole tile. */
  isFullImage?: boolean;
  /** Leaves room for the button that removes or adds the tile. */
  isEditable?: boolean;
  onRemove?: () => void;
  onAdd?: () => void;
  onTap?: () => void;
};

/** A service on a tile. */
export function QuickActionCard(props: Props) {
  const { title, icon, imageUrl, shape = 'square', isFullImage, isEditable, onTap } = props;
  const size = shape === 'square' ? 40 : 26;
  const picture = !isBlank(icon) ? (
    <Icon name={icon} size={size} onDark={shape === 'circle'} />
  ) : (
    !isBlank(imageUrl) && <BasicThumbnail type="imageWithoutSquare" url={imageUrl} size={size} />
  );
  return (
    <div className={`${styles.action} ${isEditable ? styles.editable : ''}`}>
      <LabelledPicture label={title} onTap={onTap}>
        <span className={styles.tile}>
          {isFullImage ? (
            <NetworkPicture url={imageUrl} />
          ) : shape === 'circle' ? (
            <span className={styles.disc}>{picture}</span>
          ) : (
            picture
          )}
        </span>
      </LabelledPicture>
      <Badge {...props} />
    </div>
  );
}

/** The same as a card, with the service's name inside it. */
export function QuickActionCardV2(props: Omit<Props, 'shape' | 'onAdd'>) {
  const { title, icon, imageUrl, isFullImage, isEditable, onTap } = props;
  return (
    <div className={`${styles.action} ${isEditable ? styles.editable : ''}`}>
      <Tappable className={styles.card} onTap={onTap}>
        {isBlank(icon) ? (
          isFullImage && <BasicThumbnail type="imageWithoutSquare" url={imageUrl} size={44} />
        ) : (
          <Icon name={icon} size={44} />
        )}
        <BasicText textType="labelSmall" text={title} textAlign="center" maxLines={2} />
      </Tappable>
      <Badge {...props} />
    </div>
  );
}

const Badge = ({ title, onRemove, onAdd }: Props) =>
  (onRemove || onAdd) && (
    <button
      type="button"
      className={styles.badge}
      aria-label={`${onAdd ? S.label_add : S.label_remove} ${plainText(title)}`}
      onClick={onAdd ?? onRemove}
    >
      <Glyph shape={onAdd ? 'add' : 'cancel'} size={22} color={onAdd && 'var(--primary)'} />
    </button>
  );
