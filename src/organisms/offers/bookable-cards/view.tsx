import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { openDestination } from '@/navigation/destinations';
import { CardStack } from '@/organisms/shared/card-stack';
import { BookableCard } from '@/organisms/shared/cards/bookable-card';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { OrgCardCoverDestination } from './record';

/** Large cards, one under the other; the button beside their title sorts or filters them. */
export function CardCarouselWithoutThumbnail({ json }: OrganismProps) {
  const { sectionTitle, destination, items = [] } = useOrganism(OrgCardCoverDestination, json) ?? {};
  if (!items.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle} onSort={destination && (() => openDestination(destination))}>
      <CardStack items={items} isLoose>
        {(item) => <BookableCard item={item} price={item.price} />}
      </CardStack>
    </OrganismSection>
  );
}
