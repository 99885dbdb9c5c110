import { Skeleton } from '@/design/skeleton';
import { OrganismSection } from '../organism-section';
import { TwoColumns } from '../two-columns';

export const TILE_HEIGHT = 'calc(150 * var(--h))';

export const OrgContentCardGenericLoader = () => (
  <OrganismSection>
    <TwoColumns itemHeight={TILE_HEIGHT}>
      <Skeleton height="100%" />
      <Skeleton height="100%" />
    </TwoColumns>
  </OrganismSection>
);
