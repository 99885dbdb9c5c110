import { RowSkeleton } from '@/design/feedback/skeleton';
import styles from './rows-skeleton.module.css';
import { SectionSkeleton } from './section-skeleton';

/** A titled list that is still loading. */
export const RowsSkeleton = ({ sectionTitle }: { sectionTitle?: string }) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <div className={styles.rows}>
      <RowSkeleton />
      <RowSkeleton />
      <RowSkeleton />
    </div>
  </SectionSkeleton>
);
