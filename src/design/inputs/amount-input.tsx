import { useId } from 'react';
import { isNullOrBlank } from '../foundation/blank';
import { readable } from '../text/readable';
import { BasicText } from '../text/text';
import styles from './amount-input.module.css';
import { BasicInput } from './input';
import { currencyTextInputFormatter, groupingFormatter, inputNumberFormatter } from './input-formatters';

type Props = {
  /** A decimal text without blanks: "1234.50". Empty where nothing is typed. */
  value: string;
  onChanged: (amount: string) => void;
  title?: string | null;
  /** What the field is for, where neither `title` nor the page says it. */
  label?: string;
  /** The unit at the end of the field. */
  currency?: string;
  /** With it the digits push in from the right, behind that many decimals; without it, only whole amounts are typed. */
  decimalDigits?: number;
  /** Of the text as shown, with its blanks: see `getExceptionInputFormattedValueLength`. */
  maxLength?: number;
  autofocus?: boolean;
  /** Puts the field in its error state; `messageText` says why. */
  isWrong?: boolean;
  /** Stands in the field's own place for errors. */
  errorText?: string;
  onFocusChanged?: (hasFocus: boolean) => void;
  messageText?: string | null;
  messageColor?: string;
  messageAlign?: 'start' | 'center' | 'end';
};

function withDecimals(value: string, digits: number): string {
  const [whole = '', decimals = ''] = value.split(/[.,]/);
  return whole && digits ? `${whole}.${decimals.padEnd(digits, '0')}` : value;
}

/** The large field for an amount of money. */
export function AmountInput({
  value,
  onChanged,
  title,
  label,
  currency = '',
  decimalDigits,
  maxLength,
  autofocus,
  isWrong = false,
  errorText = isWrong ? '' : undefined,
  onFocusChanged,
  messageText,
  messageColor = 'var(--tertiary-text)',
  messageAlign = 'center',
}: Props) {
  const id = useId();
  const isWhole = decimalDigits === undefined;
  const format = isWhole ? groupingFormatter : currencyTextInputFormatter(decimalDigits);
  // Not typed here, but brought by a link or a suggestion, "1000" is no 10.00: what is going to be paid must show.
  const shown = inputNumberFormatter(isWhole ? value : withDecimals(value, decimalDigits), '');
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: only hears where the focus is
    <div onFocus={() => onFocusChanged?.(true)} onBlur={() => onFocusChanged?.(false)}>
      {!isNullOrBlank(title) && (
        <label htmlFor={id} className={styles.title}>
          {readable(title)}
        </label>
      )}
      <BasicInput
        id={id}
        className={styles.amount}
        value={shown}
        onChanged={(text) => onChanged(text.replaceAll(' ', ''))}
        label={label}
        hintText="00"
        keyboardType="numeric"
        inputFormatters={[format]}
        maxLength={maxLength}
        autofocus={autofocus}
        errorText={errorText}
        suffix={currency && <span className={styles.currency}>{readable(currency)}</span>}
      />
      {!isNullOrBlank(messageText) && (
        <BasicText
          as="p"
          className={styles.message}
          textType="bodySmall"
          text={messageText}
          color={messageColor}
          textAlign={messageAlign}
        />
      )}
    </div>
  );
}
