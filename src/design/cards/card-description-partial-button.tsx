import type { ItemDataCardCover } from '@/entities/cards';
import type { DestinationModel } from '@/entities/destination';
import { Skeleton } from '../feedback/skeleton';
import { pictureOf } from '../pictures/picture-of';
import styles from './card-description-partial-button.module.css';
import { CardDescriptionSingleTitle } from './card-description-single-title';

type Props = { item: ItemDataCardCover; onDestination: (destination: DestinationModel) => void };

/** A card of one line that leads on, as a block of its own. */
export const MolCardDescriptionPartialButton = ({ item, onDestination }: Props) => {
  const { thumbnail, title, destinationModel } = item;
  return (
    <div className={styles.frame}>
      <CardDescriptionSingleTitle
        title={title}
        icon="atom_primaryicon_missingpicture_outlined.svg"
        {...pictureOf(thumbnail)}
        onTap={destinationModel && (() => onDestination(destinationModel))}
      />
    </div>
  );
};

export const MolCardDescriptionPartialButtonLoader = () => (
  <div className={styles.frame}>
    <Skeleton height="calc(60 * var(--h))" />
  </div>
);
