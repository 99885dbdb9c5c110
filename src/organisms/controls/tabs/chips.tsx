import { useEffect, useRef } from 'react';
import { isBlank } from '@/core/text';
import { Chip } from '@/design/buttons/category-chips';
import { Icon } from '@/design/pictures/icon';
import { readable } from '@/design/text/readable';
import { S } from '@/l10n/texts';
import { each } from '@/organisms/shared/each';
import styles from './chips.module.css';
import type { OrgTabBarChipItem } from './record';

type TabsProps = {
  items: Pick<OrgTabBarChipItem, 'label' | 'thumbnail'>[];
  selected: number;
  onSelected: (index: number) => void;
  /** Begins the ids that tie each chip to what it shows: `${id}-0` is the first one's. */
  id?: string;
};

/** Tabs as a row of chips. */
export function TabBarChips({ items, selected, onSelected, id }: TabsProps) {
  const row = useRef<HTMLDivElement>(null);
  useEffect(() => {
    row.current?.children[selected]?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
  }, [selected]);
  return (
    <div ref={row} role="tablist" className={styles.row}>
      {each(items, ({ label, thumbnail }, index) => (
        <button
          type="button"
          role="tab"
          className={styles.chip}
          aria-selected={index === selected}
          aria-controls={id && `${id}-${index}`}
          onClick={() => onSelected(index)}
        >
          {!isBlank(thumbnail?.value) && (
            // The other icons bring colours of their own.
            <Icon
              name={thumbnail.value}
              size={18}
              color={thumbnail.value.includes('_primaryicon_') ? 'currentColor' : undefined}
            />
          )}
          {readable(label)}
        </button>
      ))}
    </div>
  );
}

type Filter = {
  label: string;
  isActive: boolean;
  /** A tap opens a choice instead of switching the filter. */
  hasChoices?: boolean;
  onTap: () => void;
};

/** Filters in a row, with a way to take them all back. */
export const TabBarChipsFilter = ({ filters, onReset }: { filters: Filter[]; onReset?: () => void }) => (
  <div className={styles.row}>
    {onReset && (
      <button type="button" className={styles.reset} aria-label={S.label_clear_filter} onClick={onReset}>
        <Icon name="atom_primaryicon_repeat_outlined.svg" size={18} color="currentColor" />
      </button>
    )}
    {filters.map(({ label, isActive, hasChoices, onTap }) => (
      <Chip key={label} isOn={isActive} onTap={onTap}>
        {label}
        {hasChoices && <Icon name="atom_primaryicon_down_outlined-1.svg" size={18} color="currentColor" />}
      </Chip>
    ))}
  </div>
);
