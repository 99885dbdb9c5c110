import { Skeleton } from '@/design/feedback/skeleton';
import { CardStackSkeleton } from '@/organisms/shared/card-stack-skeleton';
import { SectionSkeleton } from '@/organisms/shared/section-skeleton';
import { TwoColumns } from '@/organisms/shared/two-columns';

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
