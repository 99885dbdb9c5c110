import type { ReactNode } from 'react';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import type { ItemMyTransaction } from '@/entities/list-items';
import { showsEmptyState } from '@/entities/section';
import { OrgEmptyPage } from '@/organisms/lists/empty/empty-page';
import { CardStack } from '@/organisms/shared/card-stack';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { tapOn, wayToTab } from '@/organisms/shared/taps';
import { OrgDetailsLListEntity } from '@/organisms/transactions/movements/record';
import { CardPurchase, CardService, type OrgListPurchasesListType } from './cards';

function List({ json, card }: OrganismProps & { card: (item: ItemMyTransaction) => ReactNode }) {
  const entity = useOrganism(OrgDetailsLListEntity, json);
  if (!entity) return null;
  const { sectionTitle, items = [], destinationModel } = entity;
  if (showsEmptyState(entity)) return <OrgEmptyPage {...entity} onPressed={wayToTab(destinationModel)} />;
  if (!items.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle}>
      <CardStack items={items} isLoose>
        {card}
      </CardStack>
    </OrganismSection>
  );
}

/** What the customer has of one kind. */
export const purchasesOf = (listType: OrgListPurchasesListType) => (props: OrganismProps) => (
  <List {...props} card={(item) => <CardPurchase item={item} listType={listType} onTap={tapOn(item)} />} />
);

export const OrgListDetailsLService = (props: OrganismProps) => (
  <List {...props} card={(item) => <CardService item={item} onAction={tapOn(item)} />} />
);
