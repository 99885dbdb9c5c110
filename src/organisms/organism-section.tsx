import type { ReactNode } from 'react';
import { isNullOrBlank } from '@/design/blank';
import { WidgetSeeAll } from '@/design/section-header';
import type { SeeAll } from '@/entities/section';
import { openDestination } from '@/navigation/destinations';
import styles from './organism-section.module.css';

interface Props {
  sectionTitle?: string;
  seeAll?: SeeAll;
  /** The name of the picture after the link's text; an arrow without it. */
  seeAllIcon?: string;
  /** Puts a button to sort or filter in the place of the link. */
  onSort?: () => void;
  /** The content reaches both edges of the screen, as carousels do. */
  wide?: boolean;
  children: ReactNode;
}

/** A block of a page under its title, with the link to the whole list. */
export function OrganismSection({ sectionTitle, seeAll, seeAllIcon, onSort, wide, children }: Props) {
  const { destination } = seeAll ?? {};
  return (
    <section className={styles.section}>
      {(!isNullOrBlank(sectionTitle) || onSort) && (
        <div className={styles.inset}>
          <WidgetSeeAll
            title={sectionTitle}
            seeAllLabel={seeAll?.label}
            seeAllIcon={seeAllIcon}
            showSeeAll={seeAll?.show ?? false}
            sectionTitleType={onSort ? 'iconButton' : 'seeAll'}
            onTap={onSort ?? (destination && (() => openDestination(destination)))}
          />
        </div>
      )}
      <div className={wide ? undefined : styles.inset}>{children}</div>
    </section>
  );
}
