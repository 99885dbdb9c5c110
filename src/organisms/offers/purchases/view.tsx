import type { ReactNode } from 'react';
import { isBlank } from '@/core/text';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import type { DestinationModel } from '@/entities/destination';
import type { ItemMyTransaction } from '@/entities/list-items';
import { S } from '@/l10n/texts';
import { openPage } from '@/navigation/destinations';
import { Signal } from '@/navigation/signals';
import { CardStack } from '@/organisms/shared/card-stack';
import { FilterableList } from '@/organisms/shared/filterable-list';
import { tapOn, wayToTab } from '@/organisms/shared/taps';
import { useRowAction } from '@/organisms/shared/use-server-action';
import { useTrackOnce } from '@/organisms/shared/use-track-once';
import { OrgDetailsLListEntity } from '@/organisms/transactions/movements/record';
import { CardPurchase, CardService, type OrgListPurchasesListType } from './cards';

/** The way out of an empty list: a tab of the dashboard, and a chip inside it. */
const wayToChip = ({ index, subIndex, screenName = Signal.marketplaceChip }: DestinationModel = {}) =>
  index === undefined || subIndex === undefined
    ? wayToTab({ index })
    : () => openPage({ routeName: '/DashboardPage', index, subIndex, screenName });

function List({ json, card }: OrganismProps & { card: (item: ItemMyTransaction) => ReactNode }) {
  const entity = useOrganism(OrgDetailsLListEntity, json);
  useTrackOnce(entity?.destinationModel?.track);
  if (!entity) return null;
  const { items = [], destinationModel } = entity;
  return (
    <FilterableList entity={entity} wayOut={wayToChip(destinationModel)}>
      <CardStack items={items} isLoose>
        {card}
      </CardStack>
    </FilterableList>
  );
}

/** Its button has the server do something, such as forget a favourite. */
function Purchase({ item, listType }: { item: ItemMyTransaction; listType: OrgListPurchasesListType }) {
  const act = useRowAction();
  const usual = listType === 'favorites' ? S.label_remove_from_favorite : undefined;
  const { action, label, thumbnail } = item.button ?? {};
  return (
    <CardPurchase
      item={{ ...item, thumbnailAction: item.thumbnailAction ?? thumbnail }}
      listType={listType}
      onTap={tapOn(item)}
      onIcon={action && (() => act(action))}
      iconLabel={isBlank(label) ? usual : label}
    />
  );
}

/** What the customer has of one kind. */
export const purchasesOf = (listType: OrgListPurchasesListType) => (props: OrganismProps) => (
  <List {...props} card={(item) => <Purchase item={item} listType={listType} />} />
);

/** What it opens is its own, or its button's. */
function Service({ item }: { item: ItemMyTransaction }) {
  const act = useRowAction();
  const { button = {}, thumbnailAction = button.thumbnail } = item;
  const { action } = button;
  const onAction = tapOn(item) ?? tapOn(button) ?? (action && (() => act(action)));
  return <CardService item={{ ...item, thumbnailAction }} onAction={onAction} />;
}

export const OrgListDetailsLService = (props: OrganismProps) => (
  <List {...props} card={(item) => <Service item={item} />} />
);
