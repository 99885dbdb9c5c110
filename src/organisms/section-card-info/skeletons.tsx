import { Grid } from '@/design/grid';
import { Skeleton } from '@/design/skeleton';
import { CardStackSkeleton } from '../card-stack-skeleton';
import { SectionSkeleton } from '../section-skeleton';

type Props = { sectionTitle?: string };

export const OrgCardLInformationPassMixLoader = ({ sectionTitle }: Props) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <CardStackSkeleton count={2} height="calc(150 * var(--h))" isLoose />
  </SectionSkeleton>
);

export const OrgCardSInformationListLoader = ({ sectionTitle }: Props) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <Grid
      columns={2}
      itemHeight="var(--card-info-s-height)"
      rowGap="calc(16 * var(--h))"
      columnGap="calc(16 * var(--w))"
    >
      <Skeleton height="100%" />
      <Skeleton height="100%" />
    </Grid>
  </SectionSkeleton>
);
