import { S } from '@/l10n/texts';
import { Icon } from '../pictures/icon';
import styles from './counter.module.css';

type Props = {
  /** What is counted. */
  label?: string;
  value: number;
  onChanged: (value: number) => void;
  max: number;
  min?: number;
  step?: number;
};

/** A number between two bounds, changed by its minus and plus buttons. */
export function BasicCounter({ label, value, onChanged, max, min = 0, step = 1 }: Props) {
  const button = (name: string, icon: string, next: number) => {
    const isOff = next < min || next > max;
    return (
      <button
        type="button"
        className={styles.button}
        aria-label={name}
        // Not `disabled`: whoever has come to the last one keeps their place.
        aria-disabled={isOff}
        onClick={isOff ? undefined : () => onChanged(next)}
      >
        <Icon name={icon} size={20} color="currentColor" />
      </button>
    );
  };
  return (
    <fieldset aria-label={label} className={styles.counter}>
      {button(S.label_remove, 'atom_primaryicon_minimize_outlined.svg', value - step)}
      <output className={styles.value}>{value}</output>
      {button(S.label_add, 'atom_primaryicon_add_outlined.svg', value + step)}
    </fieldset>
  );
}
