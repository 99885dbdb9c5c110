import { Skeleton } from '@/design/skeleton';
import { OrganismSection } from '../organism-section';
import styles from './skeleton.module.css';

/** A row with a picture and two lines. */
export const TextRowSkeleton = () => (
  <div className={styles.row}>
    <Skeleton width="var(--thumbnails-dim)" height="var(--thumbnails-dim)" radius="var(--thumbnail-radius)" />
    <div className={styles.texts}>
      <Skeleton width="calc(120 * var(--w))" height="calc(10 * var(--sp))" />
      <Skeleton width="calc(200 * var(--w))" height="calc(12 * var(--sp))" />
    </div>
  </div>
);

export const OrgContentTextLoader = () => (
  <OrganismSection>
    <TextRowSkeleton />
  </OrganismSection>
);
