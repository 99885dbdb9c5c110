import { Skeleton } from '@/design/feedback/skeleton';
import styles from './view.module.css';

export const OrgCardLBalanceLoader = () => (
  <div className={styles.section}>
    <Skeleton height="calc(196 * var(--h))" />
  </div>
);
