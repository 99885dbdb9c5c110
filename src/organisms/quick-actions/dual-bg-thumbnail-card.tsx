import { MolCardThumbnailBackground } from '@/design/banner-card';
import type { ItemDataCardCover } from '@/entities/cards';
import { tapOn } from '../taps';
import styles from './dual-bg-thumbnail-card.module.css';

/** Equally wide tiles over drawn backgrounds. */
export const OrgDualBgThumbnailCard = ({ items }: { items: ItemDataCardCover[] }) => (
  <div className={styles.tiles}>
    {items.map((item, index) => (
      <MolCardThumbnailBackground
        // biome-ignore lint/suspicious/noArrayIndexKey: a tile is its place
        key={index}
        background={item.cover?.value}
        icon={item.thumbnail?.value}
        title={item.label}
        onTap={tapOn(item, item.destinationModel?.title)}
      />
    ))}
  </div>
);
