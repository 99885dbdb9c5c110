import { Skeleton } from '@/design/feedback/skeleton';
import { SectionSkeleton } from '@/organisms/shared/section-skeleton';

export const OrgSectionInfoMyLineLoader = () => (
  <SectionSkeleton>
    <Skeleton height="calc(64 * var(--h))" />
  </SectionSkeleton>
);
