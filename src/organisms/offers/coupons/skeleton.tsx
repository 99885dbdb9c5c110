import { CardStackSkeleton } from '@/organisms/shared/card-stack-skeleton';
import { SectionSkeleton } from '@/organisms/shared/section-skeleton';

export const OrgListVoucherLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <CardStackSkeleton count={4} height="calc(82 * var(--h))" />
  </SectionSkeleton>
);
