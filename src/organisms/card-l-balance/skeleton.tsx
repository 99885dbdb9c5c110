import { Skeleton } from '@/design/skeleton';
import styles from './view.module.css';

export const OrgCardLBalanceLoader = () => (
  <div className={styles.section}>
    <Skeleton height="var(--card-default-height)" />
  </div>
);
