import { Skeleton } from '@/design/feedback/skeleton';
import styles from '@/payments/confirm-panel.module.css';

const Button = () => <Skeleton height="var(--touch-target)" radius="var(--button-radius)" />;

/** For pages that end with a payment, whose template doesn't tell so. */
export const OrgConfirmPaymentLoader = () => (
  <div className={styles.panel}>
    <Skeleton height="var(--org-title-loader-height)" />
    <Button />
  </div>
);

export const OrgStickedButtonHLoader = () => (
  <div className={styles.panel}>
    <Skeleton height="var(--org-title-loader-height)" />
    <div className={styles.buttons}>
      <Button />
      <Button />
    </div>
  </div>
);
