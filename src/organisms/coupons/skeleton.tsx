import { CardStackSkeleton } from '../card-stack-skeleton';
import { SectionSkeleton } from '../section-skeleton';

export const OrgListVoucherLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <CardStackSkeleton count={4} height="calc(82 * var(--h))" />
  </SectionSkeleton>
);
