import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { QuickActionCard } from '@/design/cards/quick-action-card';
import { ScrollSnapCarousel } from '@/design/layout/snap-carousel';
import { pictureOf } from '@/design/pictures/picture-of';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import type { ItemDataCardCover } from '@/entities/cards';
import { useRefresh } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { tapOn } from '@/organisms/shared/taps';
import { FavoriteTiles } from './favorite-tiles';
import { OrgQuickActionsEntity } from './record';
import { OrgQuickActionCarouselLoader } from './skeletons';

/** The customer's favourite services in a row, with the way to choose others. */
export function OrgQuickActionCarousel({ json }: OrganismProps) {
  const entity = useOrganism(OrgQuickActionsEntity, json);
  return entity ? <Favorites entity={entity} /> : null;
}

function Favorites({ entity }: { entity: OrgQuickActionsEntity }) {
  const favorites = useOwnCubit(() => new FavoriteTiles(entity));
  const { status, tiles, editBody } = useCubit(favorites, (state) => state);
  useRefresh(Signal.favoriteServices, ({ body }) => void favorites.load(body));
  const { sectionTitle, seeAll } = entity;
  if (status === 'loading') return <OrgQuickActionCarouselLoader sectionTitle={sectionTitle} />;
  if (status === 'failed' || !tiles.length) return null;
  const destination = seeAll?.destination && { ...seeAll.destination, body: editBody };
  return (
    <OrganismSection
      sectionTitle={sectionTitle}
      seeAll={seeAll && { ...seeAll, destination }}
      seeAllIcon="atom_primaryicon_edit_filled.svg"
      wide
    >
      <ScrollSnapCarousel label={sectionTitle}>
        {each(tiles, (item) => (
          <Tile item={item} />
        ))}
      </ScrollSnapCarousel>
    </OrganismSection>
  );
}

function Tile({ item: { label, thumbnail, destinationModel } }: { item: ItemDataCardCover }) {
  const type = thumbnail?.type || thumbnail?.mediaType;
  const isImage = type === 'IMAGE';
  return (
    <QuickActionCard
      title={label}
      {...pictureOf(thumbnail && { ...thumbnail, type })}
      shape={isImage ? 'square' : 'circle'}
      isFullImage={isImage}
      onTap={tapOn({ destinationModel }, label)}
    />
  );
}
