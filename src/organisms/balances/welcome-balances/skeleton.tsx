import { Skeleton, TitleSkeleton } from '@/design/feedback/skeleton';
import { isNullOrBlank } from '@/design/foundation/blank';
import { WidgetSeeAll } from '@/design/layout/section-header';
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
