import { Skeleton } from '@/design/feedback/skeleton';
import { Grid } from '@/design/layout/grid';
import { each } from '@/organisms/shared/each';
import { SectionSkeleton } from '@/organisms/shared/section-skeleton';
import styles from './skeleton.module.css';

export const gridLoader =
  (count: number, radius?: string) =>
  ({ sectionTitle }: { sectionTitle?: string }) => (
    <SectionSkeleton sectionTitle={sectionTitle}>
      <Grid columns={4} itemHeight="0px" rowGap="calc(16 * var(--h))" columnGap="calc(8 * var(--w))">
        {each(Array.from({ length: count }), () => (
          <div className={styles.cell}>
            <Skeleton width="calc(56 * var(--w))" height="calc(56 * var(--w))" radius={radius} />
            <Skeleton width="calc(56 * var(--w))" height="calc(12 * var(--sp))" />
          </div>
        ))}
      </Grid>
    </SectionSkeleton>
  );
