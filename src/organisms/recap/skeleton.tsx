import { isNullOrBlank } from '@/design/blank';
import { Skeleton, TitleSkeleton } from '@/design/skeleton';
import { OrganismSection } from '../organism-section';
import styles from './view.module.css';

export const OrgRecapLoader = ({ sectionTitle }: { sectionTitle?: string }) => (
  <OrganismSection sectionTitle={sectionTitle}>
    <div className={styles.cards}>
      {isNullOrBlank(sectionTitle) && <TitleSkeleton />}
      <Skeleton height="calc(220 * var(--h))" />
      <Skeleton height="calc(220 * var(--h))" />
    </div>
  </OrganismSection>
);
