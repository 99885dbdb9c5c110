import * as z from 'zod/mini';
import { toPrecision, typedAmount } from '@/core/amounts';
import { opt } from './codecs';
import { writtenAmount } from './price';

/** A band may be open at either end. */
const FeesInterval = z.object({
  min_amount: writtenAmount,
  max_amount: writtenAmount,
  fees_amount: writtenAmount,
});

/** What an operation costs: a percentage of its amount, or an amount for each band. */
export const Fees = z.object({ pourcentage: writtenAmount, intervals: opt(z.array(FeesInterval)) });
export type Fees = z.output<typeof Fees>;

/** The fee of an amount as typed; undefined when the table names none. */
export function feeOf(fees: Fees | undefined, amountText: string): number | undefined {
  const amount = typedAmount(amountText);
  if (!fees || amount === undefined) return undefined;
  if (fees.pourcentage !== undefined) return toPrecision((amount * fees.pourcentage) / 100);
  const fee = fees.intervals?.find(
    ({ min_amount = 0, max_amount = Infinity }) => min_amount <= amount && amount <= max_amount,
  )?.fees_amount;
  return fee === undefined ? undefined : toPrecision(fee);
}
