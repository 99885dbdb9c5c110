import { dequal } from 'dequal/lite';
import { useState } from 'react';
import { track } from '@/core/analytics';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { FilterChips, FilterPanel, showPage } from './filter-panel';
import { appliedChoice, bodyWithChoice } from './filter-request';
import { OrgFilterCategory as Entity } from './record';

/** Filters a page by one thing. */
export function OrgFilterCategory({ json }: OrganismProps) {
  const entity = useOrganism(Entity, json);
  return entity?.items?.length ? <Panel entity={entity} /> : null;
}

function Panel({ entity }: { entity: Entity }) {
  const { sectionTitle, subTitle, items = [], destinationShow, destinationClear } = entity;
  const [chosen, setChosen] = useState(() => appliedChoice(entity));
  const show =
    chosen &&
    (() => {
      const { eventName = '', properties } = destinationShow?.track ?? {};
      track(eventName, properties);
      showPage(destinationShow, bodyWithChoice(chosen));
    });
  return (
    <FilterPanel title={sectionTitle} subtitle={subTitle} destinationClear={destinationClear} onShow={show}>
      <FilterChips
        items={items}
        selected={chosen ? [chosen] : []}
        onTap={(item) => setChosen(dequal(item, chosen) ? undefined : item)}
      />
    </FilterPanel>
  );
}
