import { isNullOrBlank } from '@/design/blank';
import { WidgetSeeAll } from '@/design/section-header';
import { Skeleton, TitleSkeleton } from '@/design/skeleton';
import styles from './view.module.css';

export const OrgCardSBalanceWelcomeLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <div className={styles.welcome}>
    {isNullOrBlank(sectionTitle) ? <TitleSkeleton /> : <WidgetSeeAll title={sectionTitle} />}
    <div className={styles.cards}>
      <Skeleton height="calc(100 * var(--h))" />
      <Skeleton height="calc(100 * var(--h))" />
    </div>
  </div>
);
