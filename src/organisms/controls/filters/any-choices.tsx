import { dequal } from 'dequal/lite';
import { useState } from 'react';
import { track } from '@/core/analytics';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { FilterChips, FilterPanel, showPage } from './filter-panel';
import { appliedChoices, bodyWithChoices, idsOf } from './filter-request';
import { OrgFilterCategoryMultiChoice } from './record';

/** Filters a page by any number of things. */
export function OrgFilterCategoryMultipleChoice({ json }: OrganismProps) {
  const entity = useOrganism(OrgFilterCategoryMultiChoice, json);
  return entity?.items?.length ? <Panel entity={entity} /> : null;
}

function Panel({ entity }: { entity: OrgFilterCategoryMultiChoice }) {
  const { title, subtitle, items = [], destinationShow, destinationClear } = entity;
  const [chosen, setChosen] = useState(() => appliedChoices(entity));
  const show = () => {
    track(destinationShow?.track?.eventName ?? '', {
      organism_type: 'org_chips_filter',
      organism_title: 'org_sticked_buttons',
      filter_list: idsOf(chosen),
    });
    showPage(destinationShow, bodyWithChoices(entity, chosen));
  };
  return (
    <FilterPanel
      title={title}
      subtitle={subtitle}
      destinationClear={destinationClear}
      onShow={chosen.length ? show : undefined}
    >
      <FilterChips
        items={items}
        selected={chosen}
        onTap={(item) => {
          const others = chosen.filter((other) => !dequal(other, item));
          setChosen(others.length < chosen.length ? others : [...chosen, item]);
        }}
      />
    </FilterPanel>
  );
}
