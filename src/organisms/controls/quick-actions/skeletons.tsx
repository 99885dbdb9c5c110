import { Skeleton } from '@/design/feedback/skeleton';
import { Grid } from '@/design/layout/grid';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { SectionSkeleton } from '@/organisms/shared/section-skeleton';
import styles from './skeletons.module.css';

type Props = { sectionTitle?: string };

const Tile = ({ isRound }: { isRound?: boolean }) => (
  <div className={styles.tile}>
    <Skeleton
      width={`calc(${isRound ? 56 : 70} * var(--w))`}
      height={`calc(${isRound ? 56 : 70} * var(--w))`}
      radius={isRound ? '50%' : undefined}
    />
    <Skeleton width="calc(50 * var(--w))" height="calc(8 * var(--h))" />
  </div>
);

export const Tiles = ({
  count,
  isRound,
  hasBanner,
}: {
  count: number;
  isRound?: boolean;
  hasBanner?: boolean;
}) => (
  <Grid
    columns={4}
    itemHeight="0px"
    rowGap="calc(16 * var(--h))"
    columnGap="calc(16 * var(--w))"
    banner={hasBanner && <Skeleton height="200px" />}
  >
    {each(Array.from({ length: count }), () => (
      <Tile isRound={isRound} />
    ))}
  </Grid>
);

export const OrgQuickActionsBigLoader = (props: Props) => (
  <SectionSkeleton {...props}>
    <Tiles count={4} hasBanner />
  </SectionSkeleton>
);

export const OrgQuickActionsSmallLoader = (props: Props) => (
  <SectionSkeleton {...props}>
    <Tiles count={8} />
  </SectionSkeleton>
);

export const OrgQuickActionCarouselLoader = (props: Props) => (
  <SectionSkeleton {...props}>
    <Tiles count={4} />
  </SectionSkeleton>
);

export const OrgQuickActionsRoundedLoader = () => (
  <OrganismSection>
    <Tiles count={4} isRound />
  </OrganismSection>
);
