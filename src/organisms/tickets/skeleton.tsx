import { CardStackSkeleton } from '../card-stack-skeleton';
import { OrganismSection } from '../organism-section';

export const OrgListTicketsListLoader = () => (
  <OrganismSection>
    <CardStackSkeleton count={3} height="calc(350 * var(--h))" isLoose />
  </OrganismSection>
);
