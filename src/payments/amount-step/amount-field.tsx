import { useState } from 'react';
import { useCubit } from '@/core/use-cubit';
import { AmountInput } from '@/design/inputs/amount-input';
import { formatAmount } from '@/l10n/formats';
import { S } from '@/l10n/texts';
import type { AmountStep, Bounds } from './amount-step';

type Props<Page> = {
  step: AmountStep<Page>;
  label: string;
  currency: string | undefined;
  /** Stands under the field, and turns red while the amount isn't allowed. */
  hint: string | undefined;
  /** Also says in words that the amount is missing or not allowed. */
  namesErrors?: boolean;
};

export function AmountField<Page>({ step, label, currency, hint, namesErrors }: Props<Page>) {
  const amount = useCubit(step, (state) => state.amount);
  const isWrong = amount !== '' && !step.isValid;
  const [hasFocus, setFocus] = useState(false);
  const error = isWrong ? S.label_invalid_amount : hasFocus && !amount ? S.label_required_amount : undefined;
  return (
    <AmountInput
      title={label}
      value={amount}
      onChanged={step.changeAmount}
      currency={currency}
      autofocus
      onFocusChanged={setFocus}
      errorText={namesErrors ? error : undefined}
      isWrong={isWrong}
      messageText={hint}
      messageColor={isWrong ? 'var(--error)' : 'var(--on-surface-variant)'}
    />
  );
}

type Words = {
  /** The server's own, for what the bounds say. */
  description?: string;
  between?: (min: string, max: string) => string;
};

/** What may be entered, in words; nothing where everything may. */
export function hintOf(
  { min, max }: Bounds,
  currency: string | undefined,
  { description, between = S.label_amount_between }: Words = {},
): string | undefined {
  if (min === undefined && max === undefined) return undefined;
  if (description) return description;
  const [lowest, highest] = [formatAmount(min, currency), formatAmount(max, currency)];
  if (min === undefined) return S.label_amount_at_most(highest);
  return max === undefined ? S.label_amount_at_least(lowest) : between(lowest, highest);
}
