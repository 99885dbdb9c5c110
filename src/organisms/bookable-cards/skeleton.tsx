import { CardStackSkeleton } from '../card-stack-skeleton';
import { SectionSkeleton } from '../section-skeleton';

export const CardCarouselWithoutThumbnailLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <CardStackSkeleton count={2} height="calc(302 * var(--h))" isLoose />
  </SectionSkeleton>
);
