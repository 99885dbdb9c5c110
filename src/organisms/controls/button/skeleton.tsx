import { Skeleton } from '@/design/feedback/skeleton';
import styles from './view.module.css';

export const OrgButtonLoader = () => (
  <div className={`${styles.frame} ${styles.wide}`}>
    <Skeleton height="var(--button-loader-height)" radius="var(--button-radius)" />
  </div>
);
