import { Skeleton } from '@/design/feedback/skeleton';
import styles from '@/payments/confirm-panel.module.css';

const Button = () => <Skeleton height="var(--touch-target)" radius="var(--button-radius)" />;

export const OrgStickedButtonHLoader = () => (
  <div className={styles.panel}>
    <Skeleton height="var(--org-title-loader-height)" />
    <div className={styles.buttons}>
      <Button />
      <Button />
    </div>
  </div>
);
