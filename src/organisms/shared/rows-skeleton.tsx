import { RowSkeleton } from '@/design/feedback/skeleton';
import { SectionSkeleton } from './section-skeleton';

/** A titled list that is still loading. */
export const RowsSkeleton = ({ sectionTitle, gap = 16 }: { sectionTitle?: string; gap?: number }) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <div style={{ display: 'grid', gap: `calc(${gap} * var(--h))` }}>
      <RowSkeleton />
      <RowSkeleton />
      <RowSkeleton />
    </div>
  </SectionSkeleton>
);
