import { Skeleton } from '@/design/feedback/skeleton';
import styles from './view.module.css';

export const OrgCardMyLineBalanceLoader = () => (
  <div className={styles.section}>
    <Skeleton height="calc(72 * var(--h))" />
  </div>
);
