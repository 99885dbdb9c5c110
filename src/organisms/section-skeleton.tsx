import type { ReactNode } from 'react';
import { isNullOrBlank } from '@/design/blank';
import { TitleSkeleton } from '@/design/skeleton';
import { OrganismSection } from './organism-section';
import styles from './section-skeleton.module.css';

type Props = { sectionTitle?: string; wide?: boolean; children: ReactNode };

/** A titled block that is still loading. A title that isn't known yet is a bar. */
export const SectionSkeleton = ({ sectionTitle, wide, children }: Props) => (
  <OrganismSection sectionTitle={sectionTitle} wide={wide}>
    {isNullOrBlank(sectionTitle) && (
      <div className={`${styles.title} ${wide ? styles.inset : ''}`}>
        <TitleSkeleton />
      </div>
    )}
    {children}
  </OrganismSection>
);
