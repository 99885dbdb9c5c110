import { useEffect, useRef, useState } from 'react';
import { log } from '@/core/log';
import { useCubit } from '@/core/use-cubit';
import { BasicIconButton } from '@/design/buttons/icon-button';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { useDark } from '@/design/foundation/theme';
import { S } from '@/l10n/texts';
import type { MapView } from './map-view';
import type { ShopLocator } from './shop-locator';
import styles from './store-map.module.css';

type Props = {
  locator: ShopLocator;
  styleUrl: string;
  /** The phone can't draw maps, or the map can't be had. Must keep its identity. */
  onUnavailable: () => void;
};

export function StoreMap({ locator, styleUrl, onUnavailable }: Props) {
  const container = useRef<HTMLDivElement>(null);
  const isDark = useDark();
  const [view, setView] = useState<MapView>();
  const { position, isSearching } = useCubit(locator, (state) => state);
  const stores = useCubit(locator.stores, (state) => state.rows);

  useEffect(() => {
    let made: MapView | undefined;
    const giveUp = (error: unknown) => {
      log.error('map', error);
      onUnavailable();
    };
    import('./map-view')
      .then(({ MapView }) => {
        if (!container.current) return;
        made = new MapView(container.current, styleUrl, locator.openDetails, giveUp);
        setView(made);
      })
      .catch(giveUp);
    return () => made?.remove();
  }, [locator, styleUrl, onUnavailable]);

  const [isShown, setShown] = useState(false);
  useEffect(() => {
    if (!view || !position || isSearching) return;
    view.show(position, stores);
    setShown(true);
  }, [view, position, stores, isSearching]);

  return (
    <div className={`${styles.area} ${isDark ? styles.dark : ''}`}>
      <div ref={container} className={styles.map} dir="ltr" inert={!isShown} />
      {isShown ? (
        <div className={styles.locate}>
          <BasicIconButton
            icon="atom_primaryicon_location_outlined.svg"
            label={S.label_my_position}
            onPressed={() => position && view?.goTo(position)}
          />
        </div>
      ) : (
        <DefaultLoading />
      )}
    </div>
  );
}
