import type { ReactNode } from 'react';
import { QuickActionCard } from '@/design/cards/quick-action-card';
import { SnapCarousel } from '@/design/layout/snap-carousel';
import type { OrganismProps } from '@/engine/organisms';
import { useBlockData } from '@/engine/use-block-data';
import type { ItemDataCardCover } from '@/entities/cards';
import type { SeeAll } from '@/entities/section';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { servicePicture } from '@/organisms/shared/service-picture';
import { tapOn } from '@/organisms/shared/taps';
import { FAVORITE_TILES } from './favorite-tiles';
import { OrgQuickActionsEntity } from './record';
import { OrgQuickActionCarouselLoader } from './skeletons';

export const EDIT = 'atom_primaryicon_edit_filled.svg';

/** The customer's favourite services in a row, with the way to choose others. */
export function OrgQuickActionCarousel({ json }: OrganismProps) {
  const { entity, isAsking, hasFailed } = useBlockData(OrgQuickActionsEntity, json, FAVORITE_TILES);
  return (
    <TileRow
      isLoading={isAsking}
      tiles={hasFailed ? [] : (entity?.quickActions ?? [])}
      sectionTitle={entity?.sectionTitle}
      seeAll={entity?.seeAll}
      seeAllIcon={EDIT}
    >
      {(tile) => {
        const picture = servicePicture(tile.thumbnail);
        // The server sends the page behind an icon whole, unless it says otherwise.
        const typeScreen = tile.destinationModel?.typeScreen ?? (picture.isFullImage ? undefined : 'data');
        return (
          <QuickActionCard title={tile.label} {...picture} onTap={tapOn(tile, tile.label, { typeScreen })} />
        );
      }}
    </TileRow>
  );
}

type RowProps = {
  isLoading: boolean;
  tiles: ItemDataCardCover[];
  sectionTitle?: string;
  seeAll?: SeeAll;
  seeAllIcon?: string;
  children: (tile: ItemDataCardCover) => ReactNode;
};

/** Without a tile there is the way to choose some; without either it takes no room. */
export function TileRow({ isLoading, tiles, children, ...section }: RowProps) {
  if (isLoading) return <OrgQuickActionCarouselLoader sectionTitle={section.sectionTitle} />;
  const { show, destination } = section.seeAll ?? {};
  if (!tiles.length && !(show && destination)) return null;
  return (
    <OrganismSection {...section} wide>
      {tiles.length > 0 && (
        <SnapCarousel label={section.sectionTitle} hasTiles>
          {each(tiles, children)}
        </SnapCarousel>
      )}
    </OrganismSection>
  );
}
