import { useId } from 'react';
import { readable } from '../text/readable';
import styles from './code-field.module.css';
import { describeError } from './input-box';

type Props = {
  /** How many digits the code has. */
  length: number;
  value: string;
  onChanged: (code: string) => void;
  /** What a screen reader calls the field. */
  label: string;
  errorText?: string;
};

/**
 * A code that was sent to the customer, a box for each digit. Under the boxes lies one real field: pasting, the phone's
 * own suggestion of a code and screen readers find what they know.
 */
export function CodeField({ length, value, onChanged, label, errorText }: Props) {
  const id = useId();
  return (
    <div>
      <div className={styles.field} data-wrong={errorText !== undefined || undefined}>
        {Array.from({ length }, (_, place) => (
          <span
            // biome-ignore lint/suspicious/noArrayIndexKey: a box is its place
            key={place}
            className={styles.box}
            aria-hidden="true"
            data-next={place === value.length || undefined}
          >
            {value[place]}
          </span>
        ))}
        <input
          className={styles.input}
          value={value}
          aria-label={label}
          {...describeError(id, errorText)}
          inputMode="numeric"
          autoComplete="one-time-code"
          // biome-ignore lint/a11y/noAutofocus: the page asks for nothing else
          autoFocus
          // A code pasted into a half-filled field takes the place of what is there.
          onChange={({ target }) => onChanged(target.value.replace(/\D/g, '').slice(-length))}
          onSelect={({ currentTarget }) => currentTarget.setSelectionRange(length, length)}
        />
      </div>
      {errorText && (
        <p id={describeError(id, errorText)['aria-describedby']} role="alert" className={styles.error}>
          {readable(errorText)}
        </p>
      )}
    </div>
  );
}
