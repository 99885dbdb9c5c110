import { Skeleton } from '@/design/feedback/skeleton';
import styles from './view.module.css';

export const OrgCardSBalanceLoader = () => (
  <div className={styles.section}>
    <Skeleton height="var(--qr-code-card-dimens)" />
    <Skeleton width="calc(128 * var(--w))" height="var(--qr-code-card-dimens)" />
  </div>
);
