import { type ReactNode, use } from 'react';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { QuickActionCard } from '@/design/cards/quick-action-card';
import { ScrollSnapCarousel } from '@/design/layout/snap-carousel';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { PullSignal } from '@/engine/server-page';
import type { ItemDataCardCover } from '@/entities/cards';
import { useRefresh } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { servicePicture } from '@/organisms/shared/service-picture';
import { tapOn } from '@/organisms/shared/taps';
import { FavoriteTiles } from './favorite-tiles';
import { OrgQuickActionsEntity } from './record';
import { OrgQuickActionCarouselLoader } from './skeletons';

export const EDIT = 'atom_primaryicon_edit_filled.svg';

/** The customer's favourite services in a row, with the way to choose others. */
export function OrgQuickActionCarousel({ json }: OrganismProps) {
  const entity = useOrganism(OrgQuickActionsEntity, json);
  // It starts anew when the page brings other data.
  return entity ? <Favorites key={JSON.stringify(json)} entity={entity} /> : null;
}

/** Pulling the page down asks for the tiles anew. Those that couldn't be had also come back when the wallet is shown again. */
export function useTileRenewal(tiles: FavoriteTiles): void {
  useRefresh(use(PullSignal), () => tiles.isAsked && tiles.load());
  useRefresh(Signal.walletData, () => tiles.state.status === 'failed' && tiles.load());
}

function Favorites({ entity }: { entity: OrgQuickActionsEntity }) {
  const favorites = useOwnCubit(() => new FavoriteTiles(entity));
  const state = useCubit(favorites, (whole) => whole);
  useRefresh(Signal.favoriteServices, ({ body }) => void favorites.load(body));
  useTileRenewal(favorites);
  return (
    <TileRow {...state} sectionTitle={entity.sectionTitle} seeAll={entity.seeAll} seeAllIcon={EDIT}>
      {(tile) => (
        <QuickActionCard
          title={tile.label}
          {...servicePicture(tile.thumbnail)}
          onTap={tapOn(tile, tile.label)}
        />
      )}
    </TileRow>
  );
}

type RowProps = FavoriteTiles['state'] &
  Pick<OrgQuickActionsEntity, 'sectionTitle' | 'seeAll'> & {
    seeAllIcon?: string;
    children: (tile: ItemDataCardCover) => ReactNode;
  };

/** Without a tile it takes no room. */
export function TileRow({ status, tiles, editBody, sectionTitle, seeAll, seeAllIcon, children }: RowProps) {
  if (status === 'loading') return <OrgQuickActionCarouselLoader sectionTitle={sectionTitle} />;
  if (status === 'failed' || !tiles.length) return null;
  const destination = seeAll?.destination && { ...seeAll.destination, body: editBody };
  return (
    <OrganismSection
      sectionTitle={sectionTitle}
      seeAll={seeAll && { ...seeAll, destination }}
      seeAllIcon={seeAllIcon}
      wide
    >
      <ScrollSnapCarousel label={sectionTitle}>{each(tiles, children)}</ScrollSnapCarousel>
    </OrganismSection>
  );
}
