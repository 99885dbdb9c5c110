import { Skeleton } from '@/design/feedback/skeleton';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { SectionSkeleton } from '@/organisms/shared/section-skeleton';
import styles from './skeleton.module.css';

const Lines = () => (
  <div className={styles.lines}>
    <Skeleton height="calc(10 * var(--sp))" />
    <Skeleton height="calc(10 * var(--sp))" />
    <Skeleton height="calc(10 * var(--sp))" width="60%" />
  </div>
);

export const OrgDescriptionLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <Lines />
  </SectionSkeleton>
);

export const OrgDescriptionWithLabelLoader = () => (
  <OrganismSection>
    <Lines />
  </OrganismSection>
);
