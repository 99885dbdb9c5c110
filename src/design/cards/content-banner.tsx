import { useState } from 'react';
import type { ItemDataCardCover } from '@/entities/cards';
import type { DestinationModel } from '@/entities/destination';
import { BannerStrip } from '../layout/banner-strip';
import { pictureOf } from '../pictures/picture-of';
import { BasicText } from '../text/text';
import styles from './content-banner.module.css';

type Props = {
  items: ItemDataCardCover[];
  initialIndex?: number;
  onPageChanged?: (index: number) => void;
  /** `title` is the item's caption. */
  onDestination: (destination: DestinationModel, title: string) => void;
};

/** Pictures that move on by themselves, each with its caption below. */
export function ContentBanner({ items, initialIndex = 0, onPageChanged, onDestination }: Props) {
  const [current, setCurrent] = useState(initialIndex);
  const shown = items[current] ?? items[0];
  const banners = items.map(({ thumbnail, label = '', destinationModel }) => ({
    url: pictureOf(thumbnail).imageUrl,
    label,
    onTap: destinationModel && (() => onDestination(destinationModel, label)),
  }));
  return (
    <div className={styles.banner}>
      <BannerStrip
        banners={banners}
        height="200px"
        initialIndex={initialIndex}
        onPageChanged={(index) => {
          setCurrent(index);
          onPageChanged?.(index);
        }}
      />
      {shown && <BasicText textType="labelSmall" text={shown.label} textAlign="center" maxLines={2} />}
    </div>
  );
}
