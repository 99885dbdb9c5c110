import { Skeleton } from '@/design/feedback/skeleton';
import { SectionSkeleton } from '@/organisms/shared/section-skeleton';
import styles from './filter-panel.module.css';

const CHIPS = [1, 2, 3, 4, 5, 6];

export const OrgFilterCategoryLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <div className={styles.placeholders}>
      {CHIPS.map((chip) => (
        <Skeleton key={chip} width="var(--chip-loader-width)" height="var(--touch-target)" radius="99px" />
      ))}
    </div>
  </SectionSkeleton>
);
