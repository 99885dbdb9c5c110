import * as z from 'zod/mini';
import { typedAmount } from '@/core/amount-texts';
import { toPrecision } from '@/core/amounts';
import { opt } from './codecs';

const FeesInterval = z.object({
  min_amount: opt(z.number()),
  max_amount: opt(z.number()),
  fees_amount: opt(z.number()),
});

/** What an operation costs: a percentage of its amount, or an amount for each band. */
export const Fees = z.object({ pourcentage: opt(z.number()), intervals: opt(z.array(FeesInterval)) });
export type Fees = z.output<typeof Fees>;

/** The fee of an amount as typed; undefined when the table names none. */
export function feeOf(fees: Fees | undefined, amountText: string): number | undefined {
  const amount = typedAmount(amountText);
  if (!fees || amount === undefined) return undefined;
  if (fees.pourcentage !== undefined) return toPrecision((amount * fees.pourcentage) / 100);
  const fee = fees.intervals?.find(
    ({ min_amount = Number.NaN, max_amount = Number.NaN }) => min_amount <= amount && amount <= max_amount,
  )?.fees_amount;
  return fee === undefined ? undefined : toPrecision(fee);
}
