import { Skeleton } from '@/design/feedback/skeleton';
import { SectionSkeleton } from '@/organisms/shared/section-skeleton';
import { TwoColumns } from '@/organisms/shared/two-columns';

export const OrgListCardCoverLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <TwoColumns itemHeight="calc(207 * var(--h))">
      <Skeleton height="100%" />
      <Skeleton height="100%" />
    </TwoColumns>
  </SectionSkeleton>
);
