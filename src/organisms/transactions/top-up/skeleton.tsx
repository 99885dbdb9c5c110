import { Skeleton, TitleSkeleton } from '@/design/feedback/skeleton';
import { SectionSkeleton } from '@/organisms/shared/section-skeleton';
import { TwoColumns } from '@/organisms/shared/two-columns';
import styles from './view.module.css';

export const OrgTopUpLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <div className={styles.form}>
      <TitleSkeleton />
      <Skeleton height="calc(60 * var(--h))" />
      <TwoColumns itemHeight="var(--suggestion-top-up-card-height)">
        <Skeleton height="100%" />
        <Skeleton height="100%" />
        <Skeleton height="100%" />
        <Skeleton height="100%" />
      </TwoColumns>
    </div>
  </SectionSkeleton>
);
