import { useId } from 'react';
import { plainText } from '@/core/text';
import { Icon } from '../pictures/icon';
import styles from './dropdown-input.module.css';
import { describeError, InputBox, type InputBoxProps, inputClass } from './input-box';

type Props = InputBoxProps & {
  items: { value: string; label: string }[];
  selectedValue?: string;
  /** Without it a `selectable` field is disabled. */
  onChanged?: (value: string) => void;
  /** False shows the value, but the menu can't be opened. */
  selectable?: boolean;
};

/** A choice among given items, from the phone's own menu. */
export function DropdownInput({
  items,
  selectedValue,
  onChanged,
  selectable = true,
  labelText,
  errorText,
}: Props) {
  const id = useId();
  const enabled = (Boolean(onChanged) || !selectable) && items.length > 0;
  const selected = items.some(({ value }) => value === selectedValue) ? selectedValue : '';
  return (
    <InputBox
      {...{ id, labelText, errorText, enabled }}
      filled={Boolean(selected)}
      suffix={
        selectable && (
          <Icon name="atom_primaryicon_down_outlined-1.svg" color="currentColor" className={styles.arrow} />
        )
      }
    >
      <select
        id={id}
        className={`${inputClass} ${styles.select} ${selectable ? styles.selectable : ''}`}
        {...describeError(id, errorText)}
        value={selected}
        disabled={!enabled || !selectable}
        onChange={(event) => onChanged?.(event.target.value)}
      >
        <option value="" hidden disabled />
        {items.map(({ value, label }) => (
          <option key={value} value={value}>
            {plainText(label)}
          </option>
        ))}
      </select>
    </InputBox>
  );
}
