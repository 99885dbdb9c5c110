import { dequal } from 'dequal/lite';
import { use } from 'react';
import { isBlank } from '@/core/text';
import { FilterChipButton } from '@/design/buttons/filter-chip-button';
import { MovementList, MovementRow } from '@/design/cards/movement-row';
import { BasicText } from '@/design/text/text';
import { type OrganismProps, PageParams, useOrganism } from '@/engine/organisms';
import type { ItemFilterHistory } from '@/entities/list-items';
import { showsEmptyState } from '@/entities/section';
import { S } from '@/l10n/texts';
import { refreshPage } from '@/navigation/refresh';
import { EmptyBlock } from '@/organisms/lists/empty/empty-block';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { wayToTab } from '@/organisms/shared/taps';
import { OrgHistoryList } from './record';
import styles from './view.module.css';

/** A history. Another filter has the page load itself again. */
export function OrgDetailsLListHistoryTransaction({ json }: OrganismProps) {
  const entity = useOrganism(OrgHistoryList, json);
  if (!entity) return null;
  const { sectionTitle, items = [], destinationModel } = entity;
  return (
    <OrganismSection>
      {!isBlank(sectionTitle) && <Header {...entity} />}
      {showsEmptyState(entity) ? (
        <EmptyBlock
          {...entity}
          onPressed={wayToTab(destinationModel && { index: destinationModel.index ?? 0 })}
        />
      ) : (
        items.length > 0 && (
          <MovementList>
            {each(items, ({ thumbnail, overline, title, price, subTitle }) => (
              <MovementRow
                icon={thumbnail?.value}
                name={title}
                kind={subTitle}
                amount={price?.value}
                currency={price?.currency}
                note={overline}
              />
            ))}
          </MovementList>
        )
      )}
    </OrganismSection>
  );
}

function Header({ sectionTitle, filterItems = [], lastUpdate }: OrgHistoryList) {
  // The page is drawn anew for each choice, and again after one that failed.
  const asked = use(PageParams);
  const isChosen = ({ destination }: ItemFilterHistory) =>
    dequal({ screenName: asked.screenName, ...destination?.body }, asked);
  const chosen = filterItems.find(isChosen) ?? filterItems[0];
  const filter = ({ destination }: ItemFilterHistory) =>
    refreshPage(destination?.screenName ?? '', { body: destination?.body ?? {} });
  return (
    <header className={styles.header}>
      <div className={styles.title}>
        <BasicText as="h2" textType="titleCustom1" text={sectionTitle} />
        {filterItems.length > 0 && (
          <FilterChipButton
            items={filterItems}
            selectedLabel={chosen?.label}
            onSelected={filter}
            label={S.label_show_result}
          />
        )}
      </div>
      <BasicText textType="labelMedium" text={lastUpdate} />
    </header>
  );
}
