import { Skeleton } from '@/design/feedback/skeleton';
import styles from './view.module.css';

export const OrgSubscribeNowLoader = () => (
  <div className={styles.subscribe}>
    <Skeleton height="var(--button-loader-height)" radius="var(--button-radius)" />
  </div>
);
