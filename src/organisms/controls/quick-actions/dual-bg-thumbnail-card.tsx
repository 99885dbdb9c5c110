import { BannerCard } from '@/design/cards/banner-card';
import type { ItemDataCardCover } from '@/entities/cards';
import { each } from '@/organisms/shared/each';
import { tapOn } from '@/organisms/shared/taps';
import styles from './dual-bg-thumbnail-card.module.css';

/** Equally wide tiles over drawn backgrounds. */
export const OrgDualBgThumbnailCard = ({ items }: { items: ItemDataCardCover[] }) => (
  <div className={styles.tiles}>
    {each(items, (item) => (
      <BannerCard
        background={item.cover?.value}
        icon={item.thumbnail?.value}
        title={item.label}
        onTap={tapOn(item, item.destinationModel?.title)}
      />
    ))}
  </div>
);
