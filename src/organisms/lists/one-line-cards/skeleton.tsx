import { CardStackSkeleton } from '@/organisms/shared/card-stack-skeleton';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { SectionSkeleton } from '@/organisms/shared/section-skeleton';

const Cards = () => <CardStackSkeleton count={2} height="calc(60 * var(--h))" />;

export const OrgCardDescriptionSingleTitleLoader = () => (
  <OrganismSection>
    <Cards />
  </OrganismSection>
);

export const OrgListCardDescriptionButtonLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <SectionSkeleton sectionTitle={sectionTitle}>
    <Cards />
  </SectionSkeleton>
);
