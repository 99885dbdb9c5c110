import { Skeleton } from '@/design/feedback/skeleton';
import { SectionSkeleton } from '@/organisms/shared/section-skeleton';
import { ConsumptionGrid } from './consumption-grid';

export const OrgCardConsumptionLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <ConsumptionGrid>
      <Skeleton height="100%" />
      <Skeleton height="100%" />
      <Skeleton height="100%" />
      <Skeleton height="100%" />
    </ConsumptionGrid>
  </SectionSkeleton>
);
