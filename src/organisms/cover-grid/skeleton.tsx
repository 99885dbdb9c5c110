import { Skeleton } from '@/design/skeleton';
import { SectionSkeleton } from '../section-skeleton';
import { TwoColumns } from '../two-columns';

export const OrgListCardCoverLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <TwoColumns itemHeight="calc(207 * var(--h))">
      <Skeleton height="100%" />
      <Skeleton height="100%" />
    </TwoColumns>
  </SectionSkeleton>
);
