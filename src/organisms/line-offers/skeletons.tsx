import { Skeleton } from '@/design/skeleton';
import { CardStackSkeleton } from '../card-stack-skeleton';
import { SectionSkeleton } from '../section-skeleton';
import { TwoColumns } from '../two-columns';

type Props = { sectionTitle?: string };

export const OrgCardLInformationPassMixLoader = ({ sectionTitle }: Props) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <CardStackSkeleton count={2} height="calc(150 * var(--h))" isLoose />
  </SectionSkeleton>
);

export const OrgCardSInformationListLoader = ({ sectionTitle }: Props) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <TwoColumns itemHeight="var(--card-info-s-height)">
      <Skeleton height="100%" />
      <Skeleton height="100%" />
    </TwoColumns>
  </SectionSkeleton>
);
