import { isBlank } from '@/core/text';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { QuickActionCard, QuickActionCardV2 } from '@/design/cards/quick-action-card';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { useRefresh } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';
import { servicePicture } from '@/organisms/shared/service-picture';
import { tapOn } from '@/organisms/shared/taps';
import { EDIT, TileRow, useTileRenewal } from '../quick-actions/carousel';
import { OrgQuickActionCarouselV2Entity as Entity } from './record';
import { serviceTiles } from './service-tiles';

type Options = {
  /** It follows that page's rules: see `serviceTiles`. */
  isWalletPay?: boolean;
  /** Hides it unless it has this tag. */
  tag?: string;
};

/** Services in a row, often the customer's favourites. */
export function OrgQuickActionCarouselV2({ json, ...options }: OrganismProps & Options) {
  const entity = useOrganism(Entity, json);
  // It starts anew when the page brings other data.
  return entity ? <Services key={JSON.stringify(json)} entity={entity} {...options} /> : null;
}

function Services({ entity, isWalletPay, tag = 'ALL' }: Options & { entity: Entity }) {
  const { sectionTitle, seeAll, request, properties = {} } = entity;
  const services = useOwnCubit(() => serviceTiles(entity, isWalletPay));
  const state = useCubit(services, (whole) => whole);
  const signal = isWalletPay ? Signal.favoriteServices : request?.cachedKey;
  useRefresh(signal, ({ body }) => isBlank(signal) || void services.load(body));
  useTileRenewal(services);
  if (tag !== 'ALL' && !properties.tag?.includes(tag)) return null;

  const { typeQuickAction } = properties;
  const hasTiles = !isWalletPay || typeQuickAction === undefined || typeQuickAction === 'square';
  const Card = isWalletPay ? QuickActionCard : QuickActionCardV2;
  return (
    <TileRow
      {...state}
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
