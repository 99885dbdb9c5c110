import { RowSkeleton } from '@/design/feedback/skeleton';
import { OrganismSection } from '@/organisms/shared/organism-section';

export const OrgContentTextLoader = () => (
  <OrganismSection>
    <RowSkeleton />
  </OrganismSection>
);
