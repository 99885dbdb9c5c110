import { Grid } from '@/design/grid';
import { Skeleton } from '@/design/skeleton';
import { SectionSkeleton } from '../section-skeleton';
import styles from './large.module.css';

type Props = { sectionTitle?: string };

export const OrgCardLInformationPassMixLoader = ({ sectionTitle }: Props) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <div className={styles.cards}>
      <Skeleton height="calc(150 * var(--h))" />
      <Skeleton height="calc(150 * var(--h))" />
    </div>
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
