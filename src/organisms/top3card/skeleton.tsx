import { Skeleton } from '@/design/skeleton';
import { SectionSkeleton } from '../section-skeleton';
import styles from './view.module.css';

const Card = () => (
  <Skeleton width="var(--card-thumbnails-dim)" height="calc(98 * var(--h) + 36 * var(--sp))" />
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
