import { dequal } from 'dequal/lite';
import { use } from 'react';
import { FilterChipButton } from '@/design/buttons/filter-chip-button';
import { isNullOrBlank } from '@/design/foundation/blank';
import { BasicText } from '@/design/text/text';
import { type OrganismProps, PageParams, useOrganism } from '@/engine/organisms';
import type { ItemFilterHistory } from '@/entities/list-items';
import { showsEmptyState } from '@/entities/section';
import { S } from '@/l10n/texts';
import { refreshPage } from '@/navigation/refresh';
import { OrgEmptyPage } from '@/organisms/lists/empty/empty-page';
import { CardStack } from '@/organisms/shared/card-stack';
import { MovementCard } from '@/organisms/shared/cards/movement-card';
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
      {!isNullOrBlank(sectionTitle) && <Header {...entity} />}
      {showsEmptyState(entity) ? (
        <OrgEmptyPage
          {...entity}
          onPressed={wayToTab(destinationModel && { index: destinationModel.index ?? 0 })}
        />
      ) : (
        <CardStack items={items} isLoose>
          {({ thumbnail, overline, title, price, subTitle }) => (
            <MovementCard
              icon={thumbnail?.value}
              overLine={overline}
              title={title}
              price={price}
              note={subTitle}
            />
          )}
        </CardStack>
      )}
    </OrganismSection>
  );
}

function Header({ sectionTitle, filterItems = [], lastUpdate }: OrgHistoryList) {
  // The page is drawn anew for each choice, and again after one that failed.
  const asked = use(PageParams);
  const chosen = filterItems.find(({ destination }) => dequal(destination?.body, asked)) ?? filterItems[0];
  const filter = ({ destination }: ItemFilterHistory) =>
    refreshPage(destination?.screenName ?? '', { body: destination?.body ?? {} });
  return (
    <header className={styles.header}>
      <div className={styles.title}>
        <BasicText as="h2" textType="titleCustom1" text={sectionTitle} maxLines={2} />
        {filterItems.length > 0 && (
          <FilterChipButton
            items={filterItems}
            selectedLabel={chosen?.label}
            onSelected={filter}
            label={S.label_show_result}
          />
        )}
      </div>
      <BasicText textType="labelMedium" text={lastUpdate} maxLines={1} />
    </header>
  );
}
