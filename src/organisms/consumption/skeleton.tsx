import { Skeleton } from '@/design/skeleton';
import { SectionSkeleton } from '../section-skeleton';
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
