import type { CSSProperties } from 'react';
import { isBlank, plainText } from '@/core/text';
import { S } from '@/l10n/texts';
import { BasicText } from '../text/text';
import { Icon } from './icon';
import { NetworkPicture } from './network-picture';
import styles from './thumbnail.module.css';

export type ThumbNailType =
  | 'imageCircle'
  | 'imageSquare'
  | 'imageWithoutSquare'
  | 'imageLive'
  | 'iconSquare'
  | 'iconWithoutSquare'
  | 'lettersCircle'
  | 'lettersCircleFilled'
  | 'imageData';

export type ThumbnailProps = {
  type: ThumbNailType;
  /** The address of a picture. */
  url?: string | null;
  /** The name of a drawn picture: the icon, or what stands in for a missing picture. For `imageData`, base64. */
  asset?: string | null;
  letters?: string;
  backgroundColor?: string;
  /** In design pixels. `imageCircle` and `imageSquare` have one size. */
  size?: number;
};

/** The small picture at the start of a row or on a card. */
export function BasicThumbnail({ type, url, asset, letters, ...look }: ThumbnailProps) {
  const { backgroundColor, size } = look;
  const filledIcon = type === 'iconSquare' && backgroundColor;
  const sized = type !== 'imageCircle' && type !== 'imageSquare' && !filledIcon && size;
  const style = {
    '--size': sized ? `calc(${sized} * var(--w))` : undefined,
    background: backgroundColor,
  } as CSSProperties;

  const icon = (iconSize?: number) => !isBlank(asset) && <Icon name={asset} size={iconSize} />;
  const picture = () => {
    switch (type) {
      case 'imageData':
        return <NetworkPicture url={`data:;base64,${plainText(asset)}`} />;
      case 'imageWithoutSquare':
        return (
          <NetworkPicture
            url={url}
            placeholder={url ? <span className={styles.outlined}>{icon()}</span> : icon()}
            fit="contain"
          />
        );
      case 'iconSquare':
        return filledIcon ? icon() : icon(size ?? 20);
      case 'iconWithoutSquare':
        return icon(size ?? 28);
      case 'lettersCircle':
      case 'lettersCircleFilled':
        return <BasicText textType="titleMedium" text={letters} color="inherit" maxLines={1} />;
      default:
        return <NetworkPicture url={url} placeholder={asset} />;
    }
  };

  return (
    <span className={`${styles.thumbnail} ${styles[type]} ${filledIcon ? styles.filled : ''}`} style={style}>
      {picture()}
      {type === 'imageLive' && <span className={styles.badge}>{S.label_live}</span>}
    </span>
  );
}
