import { Skeleton } from '@/design/skeleton';
import { SectionSkeleton } from '../section-skeleton';
import { TwoColumns } from '../two-columns';

export const OrgCardContentSectionListLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <TwoColumns itemHeight="var(--content-selection-height)">
      <Skeleton height="100%" />
      <Skeleton height="100%" />
    </TwoColumns>
  </SectionSkeleton>
);
