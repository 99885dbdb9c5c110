import { Skeleton } from '@/design/feedback/skeleton';
import { SectionSkeleton } from '@/organisms/shared/section-skeleton';

export const OrgListCardLHistoryLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <Skeleton height="calc(170 * var(--h))" />
  </SectionSkeleton>
);
