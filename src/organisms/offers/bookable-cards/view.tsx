import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { showsEmptyState } from '@/entities/section';
import { openDestination } from '@/navigation/destinations';
import { EmptyBlock } from '@/organisms/lists/empty/empty-block';
import { OrgCardCover } from '@/organisms/shared/card-list-record';
import { CardStack } from '@/organisms/shared/card-stack';
import { BookableCard } from '@/organisms/shared/cards/bookable-card';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { wayToTab } from '@/organisms/shared/taps';
import { OrgCardCoverDestination } from './record';

/** Large cards, one under the other; the button beside their title sorts or filters them. */
export function CardCarouselWithoutThumbnail({ json }: OrganismProps) {
  const { sectionTitle, destination, items = [] } = useOrganism(OrgCardCoverDestination, json) ?? {};
  if (!items.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle} onSort={destination && (() => openDestination(destination))}>
      <CardStack items={items} isLoose>
        {(item) => <BookableCard item={item} price={item.price} pageTitle={item.button?.label} />}
      </CardStack>
    </OrganismSection>
  );
}

/** The same, with words of its own for having none. */
export function OrgListCardWithoutThumbnailL({ json }: OrganismProps) {
  const entity = useOrganism(OrgCardCover, json);
  if (!entity) return null;
  if (showsEmptyState(entity))
    return <EmptyBlock {...entity} onPressed={wayToTab(entity.destinationModel)} />;
  return <CardCarouselWithoutThumbnail json={json} />;
}
