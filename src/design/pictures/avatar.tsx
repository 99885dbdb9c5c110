import { isBlank } from '@/core/text';
import { useFrame } from '../page/frame-context';
import styles from './avatar.module.css';
import { Icon } from './icon';
import { NetworkPicture } from './network-picture';

type AvatarImageSize = 'medium' | 'large' | 'xlarge';

type Props = {
  size: AvatarImageSize;
  /** The address of a photo. */
  imageUrl?: string;
  /** The name of a drawn avatar, shown without a photo. */
  asset?: string;
  isSelected?: boolean;
  isDimmed?: boolean;
  /** What a tap does, for screen readers. */
  label?: string;
  onPressed?: () => void;
};

const DEFAULT_AVATAR = 'atom_avatar_default.svg';
const DIAMETERS = { medium: 30, large: 90, xlarge: 160 };

export function AvatarProfile({ size, imageUrl, asset, isSelected, isDimmed, label, onPressed }: Props) {
  const diameter = DIAMETERS[size];
  const frame = isSelected ? styles.selected : '';
  const Element = onPressed ? 'button' : 'span';
  return (
    <Element
      className={`${styles.avatar} ${styles[size]}`}
      {...(onPressed && {
        type: 'button',
        onClick: onPressed,
        'aria-label': label,
        'aria-pressed': isSelected,
      })}
    >
      <span className={`${styles.frame} ${frame} ${isDimmed ? styles.dimmed : ''}`}>
        {isBlank(imageUrl) ? (
          <Icon name={isBlank(asset) ? DEFAULT_AVATAR : asset} size={diameter} />
        ) : (
          <NetworkPicture url={imageUrl} placeholder={<Icon name={DEFAULT_AVATAR} size={diameter} />} />
        )}
      </span>
    </Element>
  );
}

type MyProps = Pick<Props, 'size' | 'label'> & {
  /** The drawn avatar that the customer is just choosing. */
  picture?: string;
  onTap?: () => void;
};

/** The signed-in customer. */
export function MyProfilePicture({ picture, onTap, ...rest }: MyProps) {
  const { userAvatar } = useFrame();
  const avatar = isBlank(picture) ? userAvatar : picture;
  const look = avatar?.includes('.svg') ? { asset: avatar } : { imageUrl: avatar };
  return <AvatarProfile {...rest} {...look} onPressed={onTap} />;
}
