import { S } from '@/l10n/texts';
import { Icon } from '../pictures/icon';
import styles from './counter.module.css';

type Props = {
  value: number;
  onChanged: (value: number) => void;
  max: number;
  min?: number;
  step?: number;
  /** A disabled counter only shows its value. */
  counterState?: 'enabled' | 'disabled';
};

/** A number between two bounds, changed by its minus and plus buttons. */
export function BasicCounter({ value, onChanged, max, min = 0, step = 1, counterState = 'enabled' }: Props) {
  const button = (label: string, icon: string, next: number) => (
    <button
      type="button"
      className={styles.button}
      aria-label={label}
      disabled={counterState === 'disabled' || next < min || next > max}
      onClick={() => onChanged(next)}
    >
      <Icon name={icon} size={20} color="currentColor" />
    </button>
  );
  return (
    <div className={styles.counter}>
      {button(S.label_remove, 'atom_primaryicon_minimize_outlined.svg', value - step)}
      <output className={styles.value}>{value}</output>
      {button(S.label_button_add, 'atom_primaryicon_add_outlined.svg', value + step)}
    </div>
  );
}
