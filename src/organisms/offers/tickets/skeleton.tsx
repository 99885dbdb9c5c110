import { CardStackSkeleton } from '@/organisms/shared/card-stack-skeleton';
import { OrganismSection } from '@/organisms/shared/organism-section';

export const OrgListTicketsListLoader = () => (
  <OrganismSection>
    <CardStackSkeleton count={3} height="calc(350 * var(--h))" isLoose />
  </OrganismSection>
);
