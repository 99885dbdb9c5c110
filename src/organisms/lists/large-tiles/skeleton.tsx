import { Skeleton } from '@/design/feedback/skeleton';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { TwoColumns } from '@/organisms/shared/two-columns';

export const TILE_HEIGHT = 'calc(150 * var(--h))';

export const OrgContentCardGenericLoader = () => (
  <OrganismSection>
    <TwoColumns itemHeight={TILE_HEIGHT}>
      <Skeleton height="100%" />
      <Skeleton height="100%" />
    </TwoColumns>
  </OrganismSection>
);
