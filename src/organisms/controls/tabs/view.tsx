import { useId, useState } from 'react';
import { track } from '@/core/analytics';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { useAskedTab } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';
import { each } from '@/organisms/shared/each';
import { TabBarChips } from './chips';
import { OrgTabBarChipEntity } from './record';
import { TabPage } from './tab-page';
import styles from './view.module.css';
import { MarketPlaceWebViewPage } from './web-tab';

/** Pages under one roof, each behind its chip. One that has been seen is kept for when the customer comes back. */
export function OrgTabChipBar({ json, screenName }: OrganismProps) {
  const { items = [] } = useOrganism(OrgTabBarChipEntity, json) ?? {};
  const [chosen, setSelected] = useState(0);
  // The server may have fewer of them by now.
  const selected = chosen in items ? chosen : 0;
  const [seen, setSeen] = useState<ReadonlySet<number>>(new Set([0]));
  const id = useId();

  const select = (index: number) => {
    const { destinationModel } = items[index] ?? {};
    setSelected(index);
    setSeen(new Set([...seen, index]));
    track(destinationModel?.track?.eventName ?? '', destinationModel?.track?.properties);
  };
  // Links know the marketplace by another name than its server does.
  useAskedTab(
    screenName === Signal.marketplace ? [screenName, Signal.marketplaceChip] : screenName,
    (index) => {
      if (index in items) select(index);
    },
  );
  if (!items.length) return null;
  return (
    <>
      <div className={styles.tabs}>
        <TabBarChips items={items} selected={selected} onSelected={select} id={id} />
      </div>
      {each(items, (item, index) => (
        <div id={`${id}-${index}`} role="tabpanel" hidden={index !== selected}>
          {seen.has(index) &&
            item.destinationModel &&
            (item.destinationModel.destinationType === 'WEB_VIEW' ? (
              <MarketPlaceWebViewPage {...item} />
            ) : (
              <TabPage {...item.destinationModel} />
            ))}
        </div>
      ))}
    </>
  );
}
