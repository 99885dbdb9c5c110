import { useContactNames } from '@/app-state/contacts';
import { isBlank } from '@/core/text';
import { MovementList, MovementRow } from '@/design/cards/movement-row';
import { Icon } from '@/design/pictures/icon';
import { withContactNames } from '@/design/text/contact-names';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { each } from '@/organisms/shared/each';
import { FilterableList } from '@/organisms/shared/filterable-list';
import { tapOn, wayToTab } from '@/organisms/shared/taps';
import { OrgDetailsLListEntity } from './record';

/** Movements of money. On the page of transactions, contacts are called by their names. */
export function OrgDetailsLList({ json, screenName }: OrganismProps) {
  const entity = useOrganism(OrgDetailsLListEntity, json);
  const findContactName = useContactNames();
  if (!entity) return null;
  const { items = [], destinationModel } = entity;
  const named = (text = '') =>
    screenName === 'MY_TRANSACTION' ? withContactNames(text, findContactName) : text;
  return (
    <FilterableList entity={entity} wayOut={wayToTab(destinationModel)}>
      <MovementList>
        {each(items, (item) => (
          <MovementRow
            icon={item.thumbnail?.value}
            name={item.title}
            kind={named(item.subTitle1)}
            amount={item.price?.value}
            currency={item.price?.currency}
            note={item.subTitle2}
            trailing={!isBlank(item.thumbnailAction?.value) && <Icon name={item.thumbnailAction.value} />}
            onTap={tapOn(item)}
          />
        ))}
      </MovementList>
    </FilterableList>
  );
}
