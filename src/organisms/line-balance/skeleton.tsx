import { Skeleton } from '@/design/skeleton';
import styles from './view.module.css';

export const OrgCardMyLineBalanceLoader = () => (
  <div className={styles.section}>
    <Skeleton height="calc(72 * var(--h))" />
  </div>
);
