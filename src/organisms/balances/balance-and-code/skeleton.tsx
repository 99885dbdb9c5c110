import { Skeleton } from '@/design/feedback/skeleton';
import styles from './view.module.css';

export const OrgCardSBalanceWelcomeV2Loader = () => (
  <div className={styles.section}>
    <Skeleton height="calc(143 * var(--w))" />
  </div>
);
