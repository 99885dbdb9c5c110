import { Skeleton } from '@/design/feedback/skeleton';
import { carouselLoader } from '@/organisms/shared/carousel-skeleton';
import styles from './view.module.css';

const Chip = () => (
  <Skeleton width="var(--chip-loader-width)" height="var(--chip-loader-height)" radius="99px" />
);

export const TabBarChipsLoader = () => (
  <div className={styles.placeholders}>
    <Chip />
    <Chip />
    <Chip />
    <Chip />
  </div>
);

const Pictures = carouselLoader('var(--card-image-large)', 'var(--card-preview-height)');
const Cards = carouselLoader('var(--card-image-small)', 'var(--card-preview-height)');

export const TabBodySkeleton = () => (
  <>
    <Pictures />
    <Cards />
  </>
);

export const OrgTabChipBarLoader = () => (
  <>
    <TabBarChipsLoader />
    <TabBodySkeleton />
  </>
);
