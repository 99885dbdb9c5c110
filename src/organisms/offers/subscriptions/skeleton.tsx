import { CardStackSkeleton } from '@/organisms/shared/card-stack-skeleton';
import { SectionSkeleton } from '@/organisms/shared/section-skeleton';

export const OrgSubscriptionsLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <CardStackSkeleton count={3} height="calc(82 * var(--h))" />
  </SectionSkeleton>
);
