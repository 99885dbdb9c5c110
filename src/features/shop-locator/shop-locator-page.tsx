import { useCallback, useEffect, useRef, useState } from 'react';
import { requestPermission } from '@/app-state/permissions';
import { track } from '@/core/analytics';
import { configuredAddress } from '@/core/second-origin';
import { settings } from '@/core/settings';
import { isBlank } from '@/core/text';
import { useCubit, useCubitListener, useOwnCubit } from '@/core/use-cubit';
import { BasicButton } from '@/design/buttons/button';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { messenger } from '@/design/feedback/messenger';
import { MainAppBar } from '@/design/page/main-app-bar';
import { CommonAppBarSliver, CommonScaffold } from '@/design/page/page-frame';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import type { PageProps } from '@/navigation/routes';
import { TabBarChipsFilter } from '@/organisms/controls/tabs/chips';
import { askForPermission } from '@/platform/permissions';
import { ListSheet } from './list-sheet';
import { NO_FILTER, ShopLocator } from './shop-locator';
import styles from './shop-locator-page.module.css';
import { StoreList } from './store-list';
import { StoreMap } from './store-map';
import { shopTexts } from './texts';

export default function ShopLocatorPage({ data }: PageProps<'/ShopLocatorPagePath'>) {
  const [isPositionActivated, setPositionActivated] = useState(data);
  useEffect(() => {
    if (data === undefined)
      void askForPermission('location').then((answer) => setPositionActivated(answer === 'granted'));
  }, [data]);
  if (isPositionActivated !== undefined) return <Shops isPositionActivated={isPositionActivated} />;
  return (
    <CommonScaffold appBar={<MainAppBar enableActionAvatarUser={false} />}>
      <DefaultLoading />
    </CommonScaffold>
  );
}

function Shops({ isPositionActivated }: { isPositionActivated: boolean }) {
  const locator = useOwnCubit(() => new ShopLocator(isPositionActivated));
  const usesPosition = useCubit(locator, ({ isLocating, position }) => isLocating || position !== undefined);
  const hasFailed = useCubit(locator.stores, ({ failure, rows }) => failure !== undefined && !rows.length);
  const [mapStyle, setMapStyle] = useState(() => configuredAddress(settings.mapStyleUrl));
  const dropMap = useCallback(() => setMapStyle(undefined), []);
  const hasMap = mapStyle !== undefined && usesPosition && !hasFailed;

  const list = useRef<HTMLDivElement>(null);
  useCubitListener(locator, (state, previous) => {
    if (state.filter !== previous.filter) list.current?.scrollTo({ top: 0 });
  });
  const isLocationOff = useCubit(locator, (state) => state.noPosition === 'off');
  useEffect(() => void (isLocationOff && askToTurnOnLocation()), [isLocationOff]);

  const head = (
    <>
      <CommonAppBarSliver title={S.label_shops_around_you} maxLines={2} />
      <FilterChips locator={locator} />
    </>
  );
  return (
    <CommonScaffold appBar={<MainAppBar enableActionAvatarUser={false} bottom={head} />}>
      <div className={styles.page}>
        {hasMap && <StoreMap locator={locator} styleUrl={mapStyle} onUnavailable={dropMap} />}
        <ListSheet isOverMap={hasMap}>
          {!usesPosition && <PositionHint locator={locator} />}
          <div ref={list} className={styles.list} data-scrolls>
            <StoreList locator={locator} isOverMap={hasMap} />
          </div>
        </ListSheet>
      </div>
    </CommonScaffold>
  );
}

const askToTurnOnLocation = () =>
  messenger.showDialog({
    title: shopTexts().locationOff,
    description: shopTexts().turnOn,
    positiveButtonText: S.label_ok,
  });

function PositionHint({ locator }: { locator: ShopLocator }) {
  const isNotFound = useCubit(locator, (state) => state.noPosition === 'notFound');
  const locate = async () => {
    if ((await requestPermission('location')) === 'granted' && !locator.closed) locator.locate();
  };
  return (
    <div className={styles.hint}>
      <BasicText textType="labelMedium" text={isNotFound ? shopTexts().notFound : shopTexts().turnOn} />
      <BasicButton
        buttonType="text"
        buttonColor="secondary"
        label={isNotFound ? S.label_btn_try_again : S.label_turn_on}
        onPressed={locate}
      />
    </div>
  );
}

const tracked = (filterName: string, action: () => void) => () => {
  track('Filter Locator Clicked', {
    organism_title: 'Store Locator',
    organism_type: 'org_chips_filter',
    filter_name: filterName,
  });
  action();
};

function FilterChips({ locator }: { locator: ShopLocator }) {
  const { hasServices, isOpen, city } = useCubit(locator, (state) => state.filter);
  const filters = [
    {
      label: S.label_services,
      isActive: hasServices.length > 0,
      hasChoices: true,
      onTap: tracked('filter by service', () => navigate('/ServiceBottomSheetPagePath', locator)),
    },
    {
      label: S.label_btn_open_now,
      isActive: isOpen,
      onTap: tracked('filter by open now', () => locator.filterBy({ isOpen: !isOpen })),
    },
    {
      label: S.label_btn_city,
      isActive: !isBlank(city),
      hasChoices: true,
      onTap: tracked('filter by city', () => navigate('/CityBottomSheetPagePath', locator)),
    },
  ];
  const isFiltered = filters.some(({ isActive }) => isActive);
  return (
    <TabBarChipsFilter
      filters={filters}
      onReset={isFiltered ? () => locator.filterBy(NO_FILTER) : undefined}
    />
  );
}
