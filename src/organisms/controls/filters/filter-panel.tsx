import type { ReactNode } from 'react';
import { isBlank } from '@/core/text';
import { trackEvent } from '@/core/track-event';
import { BasicButton } from '@/design/buttons/button';
import { CategoryChips } from '@/design/buttons/category-chips';
import { BlockHeader } from '@/design/layout/section-header';
import type { ItemDataCardCover } from '@/entities/cards';
import type { JsonMap } from '@/entities/codecs';
import type { DestinationModel } from '@/entities/destination';
import { S } from '@/l10n/texts';
import { goBack } from '@/navigation/navigate';
import { refreshPage } from '@/navigation/refresh';
import styles from './filter-panel.module.css';

type Props = {
  title?: string;
  subtitle?: string;
  destinationClear?: DestinationModel;
  /** Shows the page with the choice; there is nothing to show without it. */
  onShow?: () => void;
  children: ReactNode;
};

/** Has the page behind the panel load itself again, and closes the panel. */
export function showPage({ screenName = '' }: DestinationModel = {}, body: JsonMap = {}): void {
  refreshPage(screenName, { body });
  goBack();
}

/** The frame of every filter: what can be chosen, and the buttons that use or forget it. */
export function FilterPanel({ title, subtitle, destinationClear, onShow, children }: Props) {
  const clear = () => {
    trackEvent(destinationClear?.track);
    showPage(destinationClear, destinationClear?.body);
  };
  return (
    <section className={styles.panel}>
      {!isBlank(title) && <BlockHeader title={title} subtitle={subtitle} />}
      {children}
      <div className={styles.buttons}>
        <BasicButton
          buttonType="outlined"
          buttonColor="secondary"
          label={S.label_clear_filter}
          onPressed={destinationClear && clear}
        />
        <BasicButton label={S.label_show_result} onPressed={onShow} />
      </div>
    </section>
  );
}

type ChipsProps = {
  items: ItemDataCardCover[];
  selected: ItemDataCardCover[];
  onTap: (item: ItemDataCardCover) => void;
};

/** What can be chosen. */
export const FilterChips = ({ items, selected, onTap }: ChipsProps) => (
  <CategoryChips
    items={items}
    selectedItems={selected}
    onSelected={(item) => {
      trackEvent(item.destinationModel?.track);
      onTap(item);
    }}
  />
);
