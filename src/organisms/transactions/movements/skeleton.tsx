import { CardStackSkeleton } from '@/organisms/shared/card-stack-skeleton';
import { SectionSkeleton } from '@/organisms/shared/section-skeleton';

/** Of every list of movements. */
export const OrgDetailsLListLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <CardStackSkeleton count={4} height="calc(120 * var(--h))" isLoose />
  </SectionSkeleton>
);
