import { Skeleton } from '@/design/feedback/skeleton';
import { SnapCarousel } from '@/design/layout/snap-carousel';
import { OrganismSection } from '@/organisms/shared/organism-section';
import styles from './skeleton.module.css';

const Bubble = () => (
  <div className={styles.bubble}>
    <Skeleton width="var(--outline-story-dimens)" height="var(--outline-story-dimens)" radius="50%" />
  </div>
);

export const OrgListStoryLoader = () => (
  <OrganismSection wide>
    <SnapCarousel>
      <Bubble />
      <Bubble />
      <Bubble />
      <Bubble />
    </SnapCarousel>
  </OrganismSection>
);
