import { Skeleton } from '@/design/skeleton';
import { OrganismSection } from '../organism-section';
import { SectionSkeleton } from '../section-skeleton';
import styles from './view.module.css';

const Cards = () => (
  <div className={styles.cards}>
    <Skeleton height="calc(60 * var(--h))" />
    <Skeleton height="calc(60 * var(--h))" />
  </div>
);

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
