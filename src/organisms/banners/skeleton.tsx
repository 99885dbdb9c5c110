import { Skeleton } from '@/design/skeleton';
import { OrganismSection } from '../organism-section';

export const OrgContentBannerLoader = () => (
  <OrganismSection>
    <Skeleton height="var(--content-banner-height)" />
  </OrganismSection>
);
