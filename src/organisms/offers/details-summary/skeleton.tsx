import { Skeleton } from '@/design/feedback/skeleton';
import { OrganismSection } from '@/organisms/shared/organism-section';

export const OrgDetailHeaderCardLoader = () => (
  <OrganismSection>
    <Skeleton height="calc(220 * var(--h))" />
  </OrganismSection>
);
