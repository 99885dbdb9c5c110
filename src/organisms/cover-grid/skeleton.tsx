import { Grid } from '@/design/grid';
import { Skeleton } from '@/design/skeleton';
import { OrganismSection } from '../organism-section';
import { SectionSkeleton } from '../section-skeleton';

/** Two cards to a row. `height` is a CSS length. */
export const coverGridLoader =
  ({ height, titled }: { height: string; titled?: boolean }) =>
  ({ sectionTitle }: { sectionTitle?: string }) => {
    const Section = titled ? SectionSkeleton : OrganismSection;
    return (
      <Section sectionTitle={sectionTitle}>
        <Grid columns={2} itemHeight="0px" columnGap="calc(16 * var(--w))">
          <Skeleton height={height} />
          <Skeleton height={height} />
        </Grid>
      </Section>
    );
  };
