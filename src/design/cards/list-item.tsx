import type { MediaType } from '@/entities/thumbnail';
import { Tappable } from '../buttons/tappable';
import { BasicDivider } from '../layout/divider';
import { BasicThumbnail } from '../pictures/thumbnail';
import { BasicText } from '../text/text';
import styles from './list-item.module.css';

type Props = {
  title?: string;
  /** An address, or the name of a drawn picture for the media type "LOCAL". */
  image?: string;
  mediaType?: MediaType;
  placeholder?: string;
  onTap?: () => void;
};

/** A row of a plain list that leads somewhere. */
export const ListItem = ({ title, image, mediaType, placeholder, onTap }: Props) => (
  <>
    <Tappable className={styles.row} onTap={onTap}>
      {mediaType === 'LOCAL' ? (
        <BasicThumbnail type="iconWithoutSquare" asset={image} size={40} />
      ) : (
        <BasicThumbnail type="imageCircle" url={image} asset={placeholder} />
      )}
      <BasicText textType="bodyLarge" text={title} maxLines={2} />
    </Tappable>
    <BasicDivider height={1} />
  </>
);
