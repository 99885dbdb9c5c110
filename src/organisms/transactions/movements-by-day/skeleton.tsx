import { Skeleton } from '@/design/feedback/skeleton';
import { SectionSkeleton } from '@/organisms/shared/section-skeleton';
import styles from './view.module.css';

const Row = () => (
  <div className={styles.placeholder}>
    <Skeleton width="calc(40 * var(--w))" height="calc(40 * var(--w))" radius="50%" />
    <div className={styles.lines}>
      <Skeleton width="50%" height="calc(10 * var(--h))" />
      <Skeleton height="calc(12 * var(--h))" />
    </div>
  </div>
);

export const OrgDetailsLTransactionListLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <Row />
    <Row />
    <Row />
  </SectionSkeleton>
);
