import { isBlank } from '@/core/text';
import { Icon } from '../pictures/icon';
import { readable } from '../text/readable';
import styles from './segment-button.module.css';

type Props = {
  segments: { label?: string; icon?: string }[];
  selectedIndex: number;
  /** A tap on a segment, also on the selected one. */
  onChanged: (index: number) => void;
};

/** A few choices side by side, one of them selected. */
export function SegmentButton({ segments, selectedIndex, onChanged }: Props) {
  return (
    <div className={styles.segments}>
      {segments.map(({ label, icon }, index) => {
        const selected = index === selectedIndex;
        const iconAlone = isBlank(label);
        return (
          <button
            // biome-ignore lint/suspicious/noArrayIndexKey: a segment is its place
            key={index}
            type="button"
            className={styles.segment}
            aria-pressed={selected}
            onClick={() => onChanged(index)}
          >
            {icon && (selected || iconAlone) && <Icon name={icon} size={18} color="currentColor" />}
            {!iconAlone && <span className={styles.label}>{readable(label)}</span>}
          </button>
        );
      })}
    </div>
  );
}
