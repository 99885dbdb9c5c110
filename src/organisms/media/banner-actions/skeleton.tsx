import { Skeleton } from '@/design/feedback/skeleton';
import { Tiles } from '@/organisms/controls/quick-actions/skeletons';
import { SectionSkeleton } from '@/organisms/shared/section-skeleton';
import styles from './banner-actions.module.css';

export const OrgHorizBannerActionsLoader = () => (
  <SectionSkeleton>
    <div className={styles.parts}>
      <Skeleton height="var(--content-banner-height)" />
      <Tiles count={4} />
    </div>
  </SectionSkeleton>
);
