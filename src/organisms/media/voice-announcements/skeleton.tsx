import { Skeleton } from '@/design/feedback/skeleton';
import { SnapCarousel } from '@/design/layout/snap-carousel';
import { OrganismSection } from '@/organisms/shared/organism-section';

const Card = () => (
  <Skeleton width="var(--card-vocal-content-width)" height="var(--card-vocal-content-height)" />
);

export const OrgCardContentVoiceCarouselLoader = () => (
  <OrganismSection wide>
    <SnapCarousel>
      <Card />
      <Card />
      <Card />
    </SnapCarousel>
  </OrganismSection>
);
