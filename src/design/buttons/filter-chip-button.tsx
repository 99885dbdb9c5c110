import { plainText } from '@/core/text';
import { Icon } from '../pictures/icon';
import styles from './filter-chip-button.module.css';

type Props<T extends { label?: string }> = {
  items: T[];
  selectedLabel?: string;
  onSelected: (item: T) => void;
  /** What is filtered, for those who don't see the page around it. */
  label: string;
};

/** One filter of a list, chosen from the phone's own menu. */
export function FilterChipButton<T extends { label?: string }>({
  items,
  selectedLabel = '',
  onSelected,
  label,
}: Props<T>) {
  return (
    <span className={styles.chip}>
      <select
        className={styles.select}
        aria-label={label}
        disabled={items.length === 0}
        value={selectedLabel}
        onChange={(event) => {
          const item = items[event.target.selectedIndex - 1];
          if (item) onSelected(item);
        }}
      >
        <option value="" hidden disabled />
        {items.map((item) => (
          <option key={item.label} value={item.label}>
            {plainText(item.label)}
          </option>
        ))}
      </select>
      {items.length > 0 && (
        <Icon name="atom_primaryicon_down_outlined-1.svg" color="currentColor" className={styles.arrow} />
      )}
    </span>
  );
}
