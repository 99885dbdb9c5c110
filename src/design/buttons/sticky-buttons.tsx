import type { ItemDataCardCover } from '@/entities/cards';
import type { DestinationModel } from '@/entities/destination';
import { Skeleton } from '../feedback/skeleton';
import { BasicButton } from './button';
import styles from './sticky-buttons.module.css';

type Props = {
  item: ItemDataCardCover;
  /** `title` is the button's label. */
  onDestination: (destination: DestinationModel, title: string) => void;
};

/** A page's call to action. There is none without a price. */
export function StickyButtons({ item, onDestination }: Props) {
  const { label = '', price, destinationModel } = item;
  if (!price) return null;
  return (
    <div className={styles.buttons}>
      <BasicButton
        label={label}
        onPressed={() => destinationModel && onDestination(destinationModel, label)}
      />
    </div>
  );
}

export const StickyButtonsLoader = () => (
  <div className={styles.buttons}>
    <Skeleton height="var(--button-loader-height)" />
  </div>
);
