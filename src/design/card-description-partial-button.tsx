import type { ItemDataCardCover } from '@/entities/cards';
import type { DestinationModel } from '@/entities/destination';
import styles from './card-description-partial-button.module.css';
import { Icon } from './icon';
import { pictureOf } from './picture-of';
import { Skeleton } from './skeleton';
import { Tappable } from './tappable';
import { BasicText } from './text';
import { BasicThumbnail } from './thumbnail';

const MISSING = 'atom_primaryicon_missingpicture_outlined.svg';

type Props = { item: ItemDataCardCover; onDestination: (destination: DestinationModel) => void };

/** A card of one line that leads on. */
export function MolCardDescriptionPartialButton({ item, onDestination }: Props) {
  const { thumbnail, title, destinationModel } = item;
  const { imageUrl, icon } = pictureOf(thumbnail);
  return (
    <div className={styles.frame}>
      <Tappable className={styles.card} onTap={destinationModel && (() => onDestination(destinationModel))}>
        {imageUrl ? (
          <BasicThumbnail type="imageWithoutSquare" url={imageUrl} asset={MISSING} size={34} />
        ) : (
          <BasicThumbnail type="iconWithoutSquare" asset={icon ?? MISSING} size={34} />
        )}
        <BasicText textType="titleSmall" text={title} maxLines={2} className={styles.title} />
        <Icon name="atom_primaryicon_right_outlined-1.svg" />
      </Tappable>
    </div>
  );
}

export const MolCardDescriptionPartialButtonLoader = () => (
  <div className={styles.frame}>
    <Skeleton height="calc(60 * var(--h))" />
  </div>
);
