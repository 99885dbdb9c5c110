import { useId, useMemo } from 'react';
import { amountOf } from '@/core/amount-texts';
import { isBlank } from '@/core/text';
import { S } from '@/l10n/texts';
import { readable } from '../text/readable';
import styles from './amount-input.module.css';
import { BasicInput } from './input';
import { amountFormatter, groupedAmount } from './input-formatters';

export type AmountInputProps = {
  /** As it is typed, without blanks: "2500.00". What is sent of a whole amount is its `amountOf`. */
  value: string;
  onChanged: (typed: string) => void;
  /** Whether it may be used; nobody is told so before something is typed. */
  isValid: boolean;
  /** Says what may be entered, and is the reason where it isn't. */
  messageText?: string | null;
  title?: string | null;
  /** What the field is for, where neither `title` nor the page says it. */
  label?: string;
  /** The unit at the end of the field. */
  currency?: string;
  /** As many may be typed; without it, amounts are whole. */
  decimals?: number;
  autofocus?: boolean;
};

/** The large field for an amount of money. */
export function AmountInput({
  value,
  onChanged,
  isValid,
  messageText,
  title,
  label,
  currency = '',
  decimals = 0,
  autofocus,
}: AmountInputProps) {
  const id = useId();
  const messageId = `${id}-message`;
  const isWrong = value !== '' && !isValid;
  const hasStrayDecimals = isWrong && !decimals && !amountOf(value);
  const reason = hasStrayDecimals ? S.label_amount_without_decimals : S.label_invalid_amount;
  const replacesMessage = isWrong && (hasStrayDecimals || isBlank(messageText));
  const format = useMemo(() => amountFormatter(decimals), [decimals]);
  return (
    <div>
      {!isBlank(title) && (
        <label htmlFor={id} className={styles.title}>
          {readable(title)}
        </label>
      )}
      <BasicInput
        id={id}
        className={styles.amount}
        value={groupedAmount(value, decimals)}
        onChanged={(text) => onChanged(text.replaceAll(' ', ''))}
        label={label}
        hintText="00"
        keyboardType={decimals ? 'decimal' : 'numeric'}
        inputFormatters={[format]}
        autofocus={autofocus}
        errorText={isWrong ? '' : undefined}
        describedBy={messageId}
        suffix={currency && <span className={styles.currency}>{readable(currency)}</span>}
      />
      {/* A new element when it turns wrong: only then is it read out. */}
      <p key={String(isWrong)} id={messageId} className={styles.message} role={isWrong ? 'alert' : undefined}>
        {/* Keeps its room where another text takes its place: the page must not move. */}
        <span className={replacesMessage ? styles.replaced : undefined}>{readable(messageText)}</span>
        {replacesMessage && <span>{reason}</span>}
      </p>
    </div>
  );
}
