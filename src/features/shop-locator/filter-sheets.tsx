import { type ReactNode, useState } from 'react';
import { track } from '@/core/analytics';
import { isBlank, plainText } from '@/core/text';
import { searchable } from '@/core/typed-text';
import { useCubit } from '@/core/use-cubit';
import { BasicButton } from '@/design/buttons/button';
import { SegmentButton } from '@/design/buttons/segment-button';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { EmptyData, FailedPage } from '@/design/feedback/empty-screen';
import { SearchInput } from '@/design/inputs/search-input';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import { each } from '@/organisms/shared/each';
import styles from './filter-sheets.module.css';
import type { Offer } from './shop-locator';
import { type Named, nameOf, type ServiceGroup } from './stores';

// Each sheet holds a draft of its filter: only its two buttons change the search.

export function CityBottomSheetPage({ data: locator, close }: PageProps<'/CityBottomSheetPagePath'>) {
  const { items, failure } = useCubit(locator, (state) => state.cities);
  const [city, setCity] = useState(locator.state.filter.city);
  const [keyword, setKeyword] = useState('');
  const sought = searchable(keyword);
  const found = items?.filter((item) => searchable(plainText(nameOf(item))).includes(sought));
  const apply = (city: string) => {
    locator.filterBy({ city });
    close();
  };
  return (
    <Sheet
      title={S.label_btn_city}
      head={<SearchInput hintText={S.label_btn_city} value={keyword} onChanged={setKeyword} />}
      offer={{ items: found, failure }}
      emptyTitle={S.label_no_city}
      onRetry={() => locator.loadOffer('cities')}
      control={(item) => (
        <input
          type="radio"
          name="city"
          checked={nameOf(item) === city}
          onChange={() => setCity(nameOf(item))}
        />
      )}
      draft={isBlank(city) ? undefined : city}
      isApplied={!isBlank(locator.state.filter.city)}
      onClear={() => apply('')}
      onValidate={() => apply(city)}
    />
  );
}

const GROUPS: ServiceGroup[] = ['BRIVON_TELCO', 'BRIVON_MONEY'];

export function ServiceBottomSheetPage({ data: locator, close }: PageProps<'/ServiceBottomSheetPagePath'>) {
  const state = useCubit(locator, (whole) => whole);
  const applied = state.filter.hasServices;
  const [ticked, setTicked] = useState(applied);
  const [group, setGroup] = useState<ServiceGroup>(
    state.BRIVON_MONEY.items?.some(({ id = '' }) => applied.includes(id)) ? 'BRIVON_MONEY' : 'BRIVON_TELCO',
  );
  const toggle = (id: string) =>
    setTicked(ticked.includes(id) ? ticked.filter((other) => other !== id) : [...ticked, id]);
  const apply = (hasServices: string[]) => {
    locator.filterBy({ hasServices });
    close();
  };
  const retry = () => {
    for (const name of GROUPS) if (state[name].failure) void locator.loadOffer(name);
  };
  return (
    <Sheet
      title={S.label_services}
      head={
        <SegmentButton
          segments={[
            { label: S.label_item_brivon_telecom_customer_service },
            { label: S.label_item_brivon_money_customer_service },
          ]}
          selectedIndex={GROUPS.indexOf(group)}
          onChanged={(index) => {
            setGroup(GROUPS[index] ?? group);
            setTicked([]);
          }}
        />
      }
      offer={state[group]}
      emptyTitle={S.label_no_services}
      onRetry={retry}
      control={({ id = '' }) => (
        <input type="checkbox" checked={ticked.includes(id)} onChange={() => toggle(id)} />
      )}
      draft={ticked.length ? ticked : undefined}
      isApplied={applied.length > 0}
      onClear={() => apply([])}
      onValidate={() => apply(ticked)}
    />
  );
}

type SheetProps = {
  title: string;
  head: ReactNode;
  offer: Offer;
  emptyTitle: string;
  onRetry: () => void;
  control: (item: Named) => ReactNode;
  /** What is chosen in the sheet, if anything. */
  draft: string | string[] | undefined;
  /** The stores are filtered by an earlier choice. */
  isApplied: boolean;
  onClear: () => void;
  onValidate: () => void;
};

function Sheet({ title, head, offer, emptyTitle, onRetry, control, draft, isApplied, ...on }: SheetProps) {
  const properties = { organism_title: 'Store Locator', organism_type: 'org_sticked_buttons' };
  const clear = () => {
    track('Clear Filters Button Clicked', properties);
    on.onClear();
  };
  const validate = () => {
    track('Validate Filters Button Clicked', { ...properties, active_filters: draft });
    on.onValidate();
  };
  const named = offer.items?.filter(({ name }) => name?.length);
  return (
    <div className={styles.sheet}>
      <div className={styles.head}>
        <BasicText as="h2" textType="titleCustom1" text={title} maxLines={1} />
        {head}
      </div>
      <div className={styles.choices}>
        {offer.failure ? (
          <FailedPage failure={offer.failure} buttonAction={onRetry} />
        ) : !named ? (
          <DefaultLoading color="transparent" />
        ) : named.length ? (
          each(named, (item) => (
            // biome-ignore lint/a11y/noLabelWithoutControl: `control` gives it
            <label className={styles.choice}>
              <BasicText textType="bodyLarge" text={nameOf(item)} maxLines={2} />
              {control(item)}
            </label>
          ))
        ) : (
          <EmptyData illustration="cat.json" title={emptyTitle} message="" />
        )}
      </div>
      <div className={styles.buttons}>
        <BasicButton
          buttonType="outlined"
          buttonColor="secondary"
          label={S.label_clear}
          onPressed={draft || isApplied ? clear : undefined}
        />
        <BasicButton label={S.label_validate} onPressed={draft ? validate : undefined} />
      </div>
    </div>
  );
}
