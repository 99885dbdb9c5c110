import { dequal } from 'dequal/lite';
import type { ReactNode } from 'react';
import type { Thumbnail } from '@/entities/thumbnail';
import { Icon } from '../pictures/icon';
import { pictureOf } from '../pictures/picture-of';
import { BasicThumbnail } from '../pictures/thumbnail';
import { readable } from '../text/readable';
import styles from './category-chips.module.css';

type Item = { label?: string; thumbnail?: Thumbnail };

type Props<T extends Item> = {
  items: T[];
  selectedItems?: T[];
  /** A tap on a chip, selected or not: what changes is the caller's to say. */
  onSelected: (item: T) => void;
};

function Picture({ imageUrl, icon }: ReturnType<typeof pictureOf>) {
  if (icon) return <Icon name={icon} />;
  return (
    imageUrl && <BasicThumbnail type="imageSquare" url={imageUrl} asset="atom_specialicon_missedimg_m.svg" />
  );
}

type ChipProps = { isOn: boolean; onTap: () => void; children: ReactNode };

/** A filter that is on or off. */
export const Chip = ({ isOn, onTap, children }: ChipProps) => (
  <button type="button" className={styles.chip} aria-pressed={isOn} onClick={onTap}>
    {isOn && <Icon name="atom_primaryicon_check_outlined.svg" size={18} color="currentColor" />}
    {children}
  </button>
);

/** Filters, of which one or several are on. */
export function CategoryChips<T extends Item>({ items, selectedItems = [], onSelected }: Props<T>) {
  return (
    <div className={styles.chips}>
      {items.map((item, index) => {
        const selected = selectedItems.some((other) => dequal(other, item));
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: items have no other name, and keep no state
          <Chip key={index} isOn={selected} onTap={() => onSelected(item)}>
            {!selected && <Picture {...pictureOf(item.thumbnail)} />}
            <span className={styles.label}>{readable(item.label)}</span>
          </Chip>
        );
      })}
    </div>
  );
}
