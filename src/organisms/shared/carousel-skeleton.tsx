import { Skeleton } from '@/design/feedback/skeleton';
import { SnapCarousel } from '@/design/layout/snap-carousel';
import { SectionSkeleton } from './section-skeleton';

type Props = { sectionTitle?: string };

/** A titled row of cards that are still loading. Lengths are CSS lengths. */
export const carouselLoader =
  (width: string, height: string) =>
  ({ sectionTitle }: Props) => (
    <SectionSkeleton sectionTitle={sectionTitle} wide>
      <SnapCarousel>
        <Skeleton width={width} height={height} />
        <Skeleton width={width} height={height} />
        <Skeleton width={width} height={height} />
      </SnapCarousel>
    </SectionSkeleton>
  );
