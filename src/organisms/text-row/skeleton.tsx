import { RowSkeleton } from '@/design/skeleton';
import { OrganismSection } from '../organism-section';

export const OrgContentTextLoader = () => (
  <OrganismSection>
    <RowSkeleton />
  </OrganismSection>
);
