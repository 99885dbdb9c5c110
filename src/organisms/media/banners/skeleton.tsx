import { Skeleton } from '@/design/feedback/skeleton';
import { OrganismSection } from '@/organisms/shared/organism-section';

export const OrgContentBannerLoader = () => (
  <OrganismSection>
    <Skeleton height="var(--content-banner-height)" />
  </OrganismSection>
);
