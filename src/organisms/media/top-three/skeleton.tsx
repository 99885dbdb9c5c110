import { Skeleton } from '@/design/feedback/skeleton';
import { SectionSkeleton } from '@/organisms/shared/section-skeleton';
import styles from './view.module.css';

const Card = () => (
  <div className={styles.place}>
    <Skeleton width="var(--card-thumbnails-dim)" height="calc(102 * var(--h) + 48 * var(--sp))" />
  </div>
);

export const OrgTop3Loader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <SectionSkeleton sectionTitle={sectionTitle} wide>
    <div className={styles.row}>
      <Card />
      <Card />
      <Card />
    </div>
  </SectionSkeleton>
);
