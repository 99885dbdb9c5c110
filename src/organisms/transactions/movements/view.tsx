import { useContactNames } from '@/app-state/contacts';
import { isNullOrBlank } from '@/design/foundation/blank';
import { Icon } from '@/design/pictures/icon';
import { withContactNames } from '@/design/text/contact-names';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { showsEmptyState } from '@/entities/section';
import { openDestination } from '@/navigation/destinations';
import { OrgEmptyPage } from '@/organisms/lists/empty/empty-page';
import { CardStack } from '@/organisms/shared/card-stack';
import { MovementCard } from '@/organisms/shared/cards/movement-card';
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
      <CardStack items={items} isLoose>
        {(item) => (
          <MovementCard
            icon={item.thumbnail?.value}
            overLine={named(item.subTitle1)}
            title={item.title}
            price={item.price}
            note={item.subTitle2}
            status={!isNullOrBlank(item.thumbnailAction?.value) && <Icon name={item.thumbnailAction.value} />}
            onTap={tapOn(item)}
          />
        )}
      </CardStack>
    </OrganismSection>
  );
}
