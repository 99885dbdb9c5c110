import { useId, useRef } from 'react';
import { plainSigns } from '@/core/typed-text';
import { readable } from '../text/readable';
import styles from './code-field.module.css';
import { describeError } from './input-box';
import { useTypedText } from './use-typed-text';

type Props = {
  /** How many digits the code has. */
  length: number;
  value: string;
  onChanged: (code: string) => void;
  /** What a screen reader calls the field. */
  label: string;
  errorText?: string;
  /** The customer's own code: its digits are never shown, suggested or remembered. */
  isSecret?: boolean;
};

/**
 * A code that was sent to the customer, a box for each digit. Under the boxes lies one real field: pasting, the phone's
 * own suggestion of a code and screen readers find what they know.
 */
export function CodeField({ length, value, onChanged, label, errorText, isSecret }: Props) {
  const id = useId();
  // Where the code begins in what the phone's keyboard has written: behind one that was whole already.
  const start = useRef(0);
  const read = (control: HTMLInputElement) => {
    const digits = plainSigns(control.value).replace(/\D/g, '');
    start.current = typing.isOpen ? Math.min(start.current, digits.length) : 0;
    // What no longer fits begins a new code: a digit after a refusal, or a whole code pasted into a half-filled field.
    if (digits.length > start.current + length) start.current += value.length;
    return digits.slice(start.current).slice(-length);
  };
  const typing = useTypedText(value, onChanged, read);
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
            {isSecret && value[place] ? '*' : value[place]}
          </span>
        ))}
        <input
          className={styles.input}
          {...typing.control}
          aria-label={label}
          {...describeError(id, errorText)}
          inputMode="numeric"
          autoComplete={isSecret ? 'off' : 'one-time-code'}
          enterKeyHint="done"
          data-secret={isSecret || undefined}
          // biome-ignore lint/a11y/noAutofocus: the page asks for nothing else
          autoFocus
          onSelect={({ currentTarget: input }) => {
            const end = input.value.length;
            if (input.selectionStart === input.selectionEnd) input.setSelectionRange(end, end);
          }}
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
