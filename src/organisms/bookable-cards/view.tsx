import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { openDestination } from '@/navigation/destinations';
import { BookableCard } from '../cards/bookable-card';
import { OrganismSection } from '../organism-section';
import { OrgCardCoverDestination } from './record';
import styles from './view.module.css';

/** Large cards, one under the other; the button beside their title sorts or filters them. */
export function CardCarouselWithoutThumbnail({ json }: OrganismProps) {
  const { sectionTitle, destination, items = [] } = useOrganism(OrgCardCoverDestination, json) ?? {};
  if (!items.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle} onSort={destination && (() => openDestination(destination))}>
      <div className={styles.cards}>
        {items.map((item, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a card is its place
          <BookableCard key={index} item={item} price={item.price} />
        ))}
      </div>
    </OrganismSection>
  );
}
