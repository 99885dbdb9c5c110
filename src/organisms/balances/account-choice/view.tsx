import { track } from '@/core/analytics';
import { isBlank } from '@/core/text';
import { Icon } from '@/design/pictures/icon';
import { pictureOf } from '@/design/pictures/picture-of';
import { ContentRow } from '@/design/text/content-text';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import type { ItemDataCardCover } from '@/entities/cards';
import { showsEmptyState } from '@/entities/section';
import { openDestination } from '@/navigation/destinations';
import { goBack } from '@/navigation/navigate';
import { refreshPage } from '@/navigation/refresh';
import { EmptyBlock } from '@/organisms/lists/empty/empty-block';
import { OrgCardCover } from '@/organisms/shared/card-list-record';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';

/** Lines or accounts to choose from. The choice closes the sheet that they stand in. */
export function OrgListCardContentDetail({ json }: OrganismProps) {
  const entity = useOrganism(OrgCardCover, json);
  if (!entity) return null;
  if (showsEmptyState(entity)) return <EmptyBlock {...entity} onPressed={goBack} />;
  const { sectionTitle, seeAll, items = [] } = entity;
  if (!items.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle} seeAll={seeAll}>
      {each(items, (item) => (
        <ContentRow
          title={item.title}
          subtitle={item.subTitle}
          {...pictureOf(item.thumbnail)}
          backgroundColor={item.thumbnail?.backgroundColor}
          trailing={!isBlank(item.icon?.value) && <Icon name={item.icon.value} />}
          showDivider
          onTap={choosing(item)}
        />
      ))}
    </OrganismSection>
  );
}

const CHOSEN = { organism_title: 'My wallet', organism_type: 'org_sticked_buttons' };

function choosing({ action, destinationModel }: ItemDataCardCover): (() => void) | undefined {
  if (action) {
    return () => {
      refreshPage(action.screenName ?? '', { body: action.body ?? {} });
      goBack();
    };
  }
  return (
    destinationModel &&
    (() => {
      goBack();
      openDestination(destinationModel);
      track('Line Selected', CHOSEN);
    })
  );
}
