import { dequal } from 'dequal/lite';
import { useState } from 'react';
import { track } from '@/core/analytics';
import { plainText } from '@/core/text';
import { DateInput } from '@/design/inputs/date-input';
import { BasicText } from '@/design/text/text';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import type { ItemDataCardCover } from '@/entities/cards';
import { S } from '@/l10n/texts';
import { each } from '@/organisms/shared/each';
import { FilterChips, FilterPanel, showPage } from './filter-panel';
import styles from './filter-panel.module.css';
import {
  appliedDates,
  appliedGroupChoices,
  bodyWithGroupChoices,
  type Dates,
  dayOf,
  latestDay,
} from './filter-request';
import { OrgFilterCategoryMultipleEntity } from './record';

/** Filters a page by one thing in each group, and by dates. */
export function OrgFilterCategoryMultiple({ json }: OrganismProps) {
  const entity = useOrganism(OrgFilterCategoryMultipleEntity, json);
  return entity?.filtres?.length ? <Panel entity={entity} /> : null;
}

function Panel({ entity }: { entity: OrgFilterCategoryMultipleEntity }) {
  const { sectionTitle, subTitle, filtres = [], withDate, destinationShow, destinationClear } = entity;
  const [chosen, setChosen] = useState(() => appliedGroupChoices(entity));
  const [dates, setDates] = useState(() => appliedDates(entity));
  const [isTouched, setTouched] = useState(false);

  const choose = (group: number, item: ItemDataCardCover) => {
    const { [group]: current, ...others } = chosen;
    setChosen(dequal(current, item) ? others : { ...others, [group]: item });
    setTouched(true);
  };
  const show = () => {
    track('Show Filter Results Button Clicked', {
      organism_type: 'org_chips_filter',
      organism_title: 'org_sticked_buttons',
      start_date: dates.startDate,
      end_date: dates.endDate,
      wallet: chosen[1] && plainText(chosen[1].label),
      service_type: chosen[0] && plainText(chosen[0].label),
    });
    showPage(destinationShow, bodyWithGroupChoices(entity, chosen, dates));
  };
  const canShow = isTouched || Object.keys(chosen).length > 0 || dates.startDate || dates.endDate;
  return (
    <FilterPanel
      title={sectionTitle}
      subtitle={subTitle}
      destinationClear={destinationClear}
      onShow={canShow ? show : undefined}
    >
      {withDate && <Period dates={dates} onChanged={setDates} />}
      {each(filtres, ({ title, items = [] }, group) => (
        <div className={styles.group}>
          <BasicText as="h3" textType="labelMedium" text={title} />
          <FilterChips
            items={items}
            selected={chosen[group] ? [chosen[group]] : []}
            onTap={(item) => choose(group, item)}
          />
        </div>
      ))}
    </FilterPanel>
  );
}

const FIRST_DATE = new Date(1940, 4, 15);

/** The end never comes before the start, nor either after today. */
function Period({ dates, onChanged }: { dates: Dates; onChanged: (dates: Dates) => void }) {
  const { startDate = '', endDate = '' } = dates;
  const today = latestDay();
  const field = { dateFormat: 'yyyy-MM-dd' };
  return (
    <div className={styles.group}>
      <BasicText as="h3" textType="labelMedium" text={S.label_date_value} />
      <DateInput
        {...field}
        labelText={S.label_start_date}
        hintText={S.label_start_date}
        value={startDate}
        initialDate={dayOf(endDate) ?? today}
        firstDate={FIRST_DATE}
        lastDate={dayOf(endDate) ?? today}
        onChanged={(next) => onChanged({ ...dates, startDate: next })}
      />
      <DateInput
        {...field}
        labelText={S.label_end_date}
        hintText={S.label_end_date}
        value={endDate}
        initialDate={today}
        firstDate={dayOf(startDate) ?? FIRST_DATE}
        lastDate={today}
        onChanged={(next) => onChanged({ ...dates, endDate: next })}
      />
    </div>
  );
}
