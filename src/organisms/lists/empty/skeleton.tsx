import { Skeleton } from '@/design/feedback/skeleton';
import styles from './skeleton.module.css';

export const OrgEmptyLoader = () => (
  <div className={styles.empty}>
    <Skeleton width="calc(180 * var(--w))" height="calc(180 * var(--w))" />
    <Skeleton width="calc(200 * var(--w))" height="calc(24 * var(--sp))" />
    <Skeleton width="calc(250 * var(--w))" height="calc(16 * var(--sp))" />
  </div>
);
