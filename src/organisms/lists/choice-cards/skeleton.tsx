import { Skeleton } from '@/design/feedback/skeleton';
import { SectionSkeleton } from '@/organisms/shared/section-skeleton';
import { TwoColumns } from '@/organisms/shared/two-columns';

export const OrgCardContentSectionListLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <TwoColumns itemHeight="var(--content-selection-height)">
      <Skeleton height="100%" />
      <Skeleton height="100%" />
    </TwoColumns>
  </SectionSkeleton>
);
