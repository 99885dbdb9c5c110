import { RowSkeleton } from '@/design/feedback/skeleton';
import { SectionSkeleton } from './section-skeleton';

/** A titled list that is still loading. */
export const RowsSkeleton = ({ sectionTitle }: { sectionTitle?: string }) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <RowSkeleton />
    <RowSkeleton />
    <RowSkeleton />
  </SectionSkeleton>
);
