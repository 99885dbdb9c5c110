import { LabelledPicture } from '../pictures/labelled-picture';
import { NetworkPicture } from '../pictures/network-picture';
import { BasicThumbnail } from '../pictures/thumbnail';
import styles from './thumbnail-card.module.css';

type Props = {
  type: 'circle' | 'lettersCircleWithThumbnail' | 'square';
  /** In design pixels. */
  size: number;
  imageUrl?: string;
  /** The name of a drawn picture. */
  placeholder?: string;
  label?: string;
  circleColor?: string;
  onTap?: () => void;
};

/** One picture of a carousel, its label under it. */
export function ThumbnailCard({ type, size, imageUrl, placeholder, label, circleColor, onTap }: Props) {
  const side = `calc(${size} * var(--w))`;
  return (
    <LabelledPicture label={label} onTap={onTap}>
      {type === 'lettersCircleWithThumbnail' ? (
        <BasicThumbnail type="lettersCircle" size={size} />
      ) : (
        <span className={styles[type]} style={{ inlineSize: side, blockSize: side, background: circleColor }}>
          <NetworkPicture
            url={imageUrl}
            placeholder={placeholder}
            fit={type === 'circle' ? 'contain' : 'cover'}
          />
        </span>
      )}
    </LabelledPicture>
  );
}
