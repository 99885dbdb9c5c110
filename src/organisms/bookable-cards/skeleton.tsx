import { Skeleton } from '@/design/skeleton';
import { SectionSkeleton } from '../section-skeleton';
import styles from './view.module.css';

export const CardCarouselWithoutThumbnailLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <div className={styles.cards}>
      <Skeleton height="calc(302 * var(--h))" />
      <Skeleton height="calc(302 * var(--h))" />
    </div>
  </SectionSkeleton>
);
