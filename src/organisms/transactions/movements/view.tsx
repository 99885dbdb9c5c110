import { useContactNames } from '@/app-state/contacts';
import { MovementList, MovementRow } from '@/design/cards/movement-row';
import { isNullOrBlank } from '@/design/foundation/blank';
import { Icon } from '@/design/pictures/icon';
import { withContactNames } from '@/design/text/contact-names';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { showsEmptyState } from '@/entities/section';
import { openDestination } from '@/navigation/destinations';
import { OrgEmptyPage } from '@/organisms/lists/empty/empty-page';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { tapOn, wayToTab } from '@/organisms/shared/taps';
import { OrgDetailsLListEntity } from './record';

/** Movements of money. On the page of transactions, contacts are called by their names. */
export function OrgDetailsLList({ json, screenName }: OrganismProps) {
  const entity = useOrganism(OrgDetailsLListEntity, json);
  const findContactName = useContactNames();
  if (!entity) return null;
  const { sectionTitle, items = [], destinationModel } = entity;
  if (showsEmptyState(entity)) return <OrgEmptyPage {...entity} onPressed={wayToTab(destinationModel)} />;
  if (!items.length) return null;
  const named = (text = '') =>
    screenName === 'MY_TRANSACTION' ? withContactNames(text, findContactName) : text;
  return (
    <OrganismSection
      sectionTitle={sectionTitle}
      onSort={destinationModel && (() => openDestination(destinationModel))}
    >
      <MovementList>
        {each(items, (item) => (
          <MovementRow
            icon={item.thumbnail?.value}
            name={item.title}
            kind={named(item.subTitle1)}
            amount={item.price?.value}
            currency={item.price?.currency}
            note={item.subTitle2}
            trailing={
              !isNullOrBlank(item.thumbnailAction?.value) && <Icon name={item.thumbnailAction.value} />
            }
            onTap={tapOn(item)}
          />
        ))}
      </MovementList>
    </OrganismSection>
  );
}
