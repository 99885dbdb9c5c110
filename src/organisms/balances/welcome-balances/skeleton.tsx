import { isBlank } from '@/core/text';
import { Skeleton, TitleSkeleton } from '@/design/feedback/skeleton';
import { BlockHeader } from '@/design/layout/section-header';
import styles from './view.module.css';

export const OrgCardSBalanceWelcomeLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <div className={styles.welcome}>
    {isBlank(sectionTitle) ? <TitleSkeleton /> : <BlockHeader title={sectionTitle} />}
    <div className={styles.cards}>
      <Skeleton height="calc(100 * var(--h))" />
      <Skeleton height="calc(100 * var(--h))" />
    </div>
  </div>
);
