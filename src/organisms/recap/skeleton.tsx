import { Skeleton } from '@/design/skeleton';
import { SectionSkeleton } from '../section-skeleton';
import styles from './view.module.css';

export const OrgRecapLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <div className={styles.cards}>
      <Skeleton height="calc(220 * var(--h))" />
      <Skeleton height="calc(220 * var(--h))" />
    </div>
  </SectionSkeleton>
);
