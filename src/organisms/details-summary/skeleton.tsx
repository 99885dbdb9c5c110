import { Skeleton } from '@/design/skeleton';
import { OrganismSection } from '../organism-section';

export const OrgDetailHeaderCardLoader = () => (
  <OrganismSection>
    <Skeleton height="calc(220 * var(--h))" />
  </OrganismSection>
);
