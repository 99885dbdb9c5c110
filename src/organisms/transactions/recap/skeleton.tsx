import { CardStackSkeleton } from '@/organisms/shared/card-stack-skeleton';
import { SectionSkeleton } from '@/organisms/shared/section-skeleton';

export const OrgRecapLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <CardStackSkeleton count={2} height="calc(220 * var(--h))" />
  </SectionSkeleton>
);
