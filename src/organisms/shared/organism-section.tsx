import type { ReactNode } from 'react';
import { isBlank } from '@/core/text';
import { TitleSkeleton } from '@/design/feedback/skeleton';
import { BlockHeader } from '@/design/layout/section-header';
import type { DestinationModel } from '@/entities/destination';
import type { SeeAll } from '@/entities/section';
import { openDestination } from '@/navigation/destinations';
import styles from './organism-section.module.css';

interface Props {
  sectionTitle?: string;
  seeAll?: SeeAll;
  /** The name of the picture after the link's text; an arrow without it. */
  seeAllIcon?: string;
  /** In place of simply opening the link's destination. */
  onSeeAll?: (destination: DestinationModel) => void;
  /** Puts a button to sort or filter in the place of the link. */
  onSort?: () => void;
  /** The content reaches both edges of the screen, as carousels do. */
  wide?: boolean;
  /** A bar stands for a title that isn't known yet. */
  isLoading?: boolean;
  children: ReactNode;
}

/** A block of a page under its title, with the link to the whole list. */
export function OrganismSection(props: Props) {
  const {
    sectionTitle,
    seeAll,
    seeAllIcon,
    onSeeAll = openDestination,
    onSort,
    wide,
    isLoading,
    children,
  } = props;
  const { destination } = seeAll ?? {};
  const hasLink = seeAll?.show && !isBlank(seeAll.label);
  const isNamed = !isBlank(sectionTitle) || onSort !== undefined || hasLink;
  return (
    <section className={`${styles.section} ${isNamed || isLoading ? styles.titled : ''}`}>
      {isNamed ? (
        <div className={styles.inset}>
          <BlockHeader
            title={sectionTitle}
            seeAllLabel={onSort ? undefined : seeAll?.label}
            seeAllIcon={seeAllIcon}
            showSeeAll={seeAll?.show ?? false}
            sectionTitleType={onSort ? 'iconButton' : 'seeAll'}
            onTap={onSort ?? (destination && (() => onSeeAll(destination)))}
          />
        </div>
      ) : (
        isLoading && (
          <div className={styles.inset}>
            <TitleSkeleton />
          </div>
        )
      )}
      <div className={wide ? undefined : styles.inset}>{children}</div>
    </section>
  );
}
