import type { ReactNode } from 'react';
import { Tappable } from '../buttons/tappable';
import { Icon } from '../pictures/icon';
import { BasicThumbnail } from '../pictures/thumbnail';
import { BasicText } from '../text/text';
import styles from './card-description-single-title.module.css';

type Props = {
  title: string | undefined;
  imageUrl?: string;
  /** Logos keep their shape; photographs may fill a square. */
  imageType?: 'imageWithoutSquare' | 'imageSquare';
  /** The name of a drawn picture: the icon, or what stands in for a missing picture. */
  icon?: string;
  onTap?: () => void;
  /** In place of the arrow, on a card that takes no tap itself. */
  trailing?: ReactNode;
};

/** A card of one line that leads on. */
export const CardDescriptionSingleTitle = ({
  title,
  imageUrl,
  imageType = 'imageWithoutSquare',
  icon,
  onTap,
  trailing = <Icon name="atom_primaryicon_right_outlined-1.svg" />,
}: Props) => (
  <Tappable className={styles.card} onTap={onTap}>
    <BasicThumbnail type={imageUrl ? imageType : 'iconWithoutSquare'} url={imageUrl} asset={icon} size={34} />
    <BasicText textType="titleSmall" text={title} maxLines={2} className={styles.title} />
    {trailing}
  </Tappable>
);
