import { useCubit } from '@/core/use-cubit';
import { AmountInput, type AmountInputProps } from '@/design/inputs/amount-input';
import { formatAmount } from '@/l10n/amounts';
import { S } from '@/l10n/texts';
import type { AmountStep, Bounds } from './amount-step';

type Props<Page> = Omit<AmountInputProps, 'value' | 'onChanged' | 'isValid'> & {
  step: AmountStep<Page>;
  /** In place of the step's own way to change its amount. */
  onChanged?: (typed: string) => void;
};

export function AmountField<Page>({ step, onChanged = step.changeAmount, ...look }: Props<Page>) {
  const { typed } = useCubit(step, (state) => state);
  return (
    <AmountInput
      value={typed}
      onChanged={onChanged}
      isValid={step.isValid}
      decimals={step.decimals}
      {...look}
    />
  );
}

/** What may be entered, in words, which may be the server's own; nothing where everything may. */
export function hintOf(
  { min, max }: Bounds,
  currency: string | undefined,
  description?: string,
): string | undefined {
  if (min === undefined && max === undefined) return undefined;
  if (description) return description;
  const [lowest, highest] = [formatAmount(min, currency), formatAmount(max, currency)];
  if (min === undefined) return S.label_amount_at_most(highest);
  return max === undefined ? S.label_amount_at_least(lowest) : S.label_amount_between(lowest, highest);
}
