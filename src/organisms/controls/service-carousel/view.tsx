import { QuickActionCard, QuickActionCardV2 } from '@/design/cards/quick-action-card';
import type { OrganismProps } from '@/engine/organisms';
import { useBlockData } from '@/engine/use-block-data';
import { servicePicture } from '@/organisms/shared/service-picture';
import { tapOn } from '@/organisms/shared/taps';
import { EDIT, TileRow } from '../quick-actions/carousel';
import { OrgQuickActionCarouselV2Entity as Entity } from './record';
import { serviceTiles } from './service-tiles';

type Options = {
  /** It follows that page's rules: see `serviceTiles`. */
  isWalletPay?: boolean;
  /** Hides it unless it has this tag. */
  tag?: string;
};

/** Services in a row, often the customer's favourites. */
export function OrgQuickActionCarouselV2({ json, isWalletPay, tag = 'ALL' }: OrganismProps & Options) {
  const { entity, isAsking, hasFailed } = useBlockData(Entity, json, serviceTiles(isWalletPay));
  const { sectionTitle, seeAll, quickActions = [], properties = {} } = entity ?? {};
  if (tag !== 'ALL' && !properties.tag?.includes(tag)) return null;

  const { typeQuickAction } = properties;
  const hasTiles = !isWalletPay || typeQuickAction === undefined || typeQuickAction === 'square';
  const Card = isWalletPay ? QuickActionCard : QuickActionCardV2;
  return (
    <TileRow
      isLoading={isAsking}
      tiles={hasFailed ? [] : quickActions.map(({ label, ...tile }) => ({ ...tile, label: label?.text }))}
      sectionTitle={sectionTitle?.text}
      seeAll={seeAll}
      seeAllIcon={isWalletPay ? EDIT : undefined}
    >
      {(tile) =>
        hasTiles && (
          <Card
            title={tile.label}
            {...servicePicture(tile.thumbnail)}
            shape="square"
            onTap={tapOn(tile, tile.label)}
          />
        )
      }
    </TileRow>
  );
}
