import { RowSkeleton } from '@/design/feedback/skeleton';
import { SectionSkeleton } from '@/organisms/shared/section-skeleton';
import styles from './skeleton.module.css';

export const OrgListContentTextLExpandableLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <div className={styles.rows}>
      <RowSkeleton />
      <RowSkeleton />
      <RowSkeleton />
    </div>
  </SectionSkeleton>
);
