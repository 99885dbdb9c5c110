import { memo } from 'react';
import { track } from '@/core/analytics';
import { isBlank, plainText } from '@/core/text';
import { useCubit } from '@/core/use-cubit';
import { Tappable } from '@/design/buttons/tappable';
import { EmptyData, FailedPage } from '@/design/feedback/empty-screen';
import { Skeleton, SkeletonGroup } from '@/design/feedback/skeleton';
import { BasicText } from '@/design/text/text';
import { MoreRows } from '@/engine/more-rows';
import { S } from '@/l10n/texts';
import { each } from '@/organisms/shared/each';
import type { ShopLocator } from './shop-locator';
import styles from './store-list.module.css';
import { addressLineOf, nameOf, type Store } from './stores';

export function StoreList({ locator, isOverMap }: { locator: ShopLocator; isOverMap: boolean }) {
  const { rows, failure } = useCubit(locator.stores, (state) => state);
  const isSearching = useCubit(locator, (state) => state.isSearching);
  if (rows.length) {
    return (
      <div className={styles.stores} aria-busy={isSearching}>
        {each(inGroups(rows), (group) => (
          <div className={styles.group}>
            {each(group, (store) => (
              <StoreTile store={store} onOpen={locator.openDetails} />
            ))}
          </div>
        ))}
        <MoreRows list={locator.stores}>{PLACEHOLDER}</MoreRows>
      </div>
    );
  }
  if (isSearching) {
    return (
      <SkeletonGroup loading className={styles.placeholders}>
        {each(Array.from({ length: 10 }), () => PLACEHOLDER)}
      </SkeletonGroup>
    );
  }
  if (failure) return <FailedPage failure={failure} buttonAction={locator.search} />;
  return (
    <EmptyData
      illustration={isOverMap ? undefined : 'cat.json'}
      title={S.label_no_stores}
      message={S.label_no_notification_description}
    />
  );
}

const GROUP_SIZE = 25;

/** The browser lays out only the groups near the screen. Watching each of thousands of tiles would cost it more. */
const inGroups = (stores: Store[]) =>
  Array.from({ length: Math.ceil(stores.length / GROUP_SIZE) }, (_, index) =>
    stores.slice(index * GROUP_SIZE, (index + 1) * GROUP_SIZE),
  );

const PLACEHOLDER = <Skeleton height="calc(88 * var(--h))" radius="var(--card-radius)" />;

const StoreTile = memo(({ store, onOpen }: { store: Store; onOpen: (store: Store) => void }) => {
  const address = addressLineOf(store);
  const status = store.isClosed === undefined ? '' : store.isClosed ? S.label_is_closed : S.label_is_open;
  const open = () => {
    onOpen(store);
    track('Shop Clicked', {
      organism_title: 'Store Locator',
      organism_type: 'mol_content_text_l',
      shop_name: plainText(nameOf(store)),
      shop_adress: plainText(address),
      open_closed: status,
    });
  };
  return (
    <Tappable className={styles.tile} onTap={open}>
      <BasicText textType="titleSmall" text={nameOf(store)} maxLines={2} />
      <BasicText
        textType="labelSmall"
        text={status}
        color={store.isClosed ? 'var(--error)' : 'var(--on-success-container)'}
      />
      <BasicText textType="bodySmall" text={address} maxLines={2} className={styles.line} />
      {!isBlank(store.distance) && (
        <BasicText textType="labelMedium" text={store.distance} className={styles.line} />
      )}
    </Tappable>
  );
});
