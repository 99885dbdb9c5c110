import * as z from 'zod';
import { opt } from './codecs';

export const FeesInterval = z.object({
  min_amount: opt(z.number()),
  max_amount: opt(z.number()),
  fees_amount: opt(z.number()),
});
export type FeesInterval = z.output<typeof FeesInterval>;

/** What an operation costs: a percentage of its amount, or an amount for each band. */
export const Fees = z.object({ pourcentage: opt(z.number()), intervals: opt(z.array(FeesInterval)) });
export type Fees = z.output<typeof Fees>;

const hundredths = (value: number) => Math.round(Number((value * 100).toPrecision(15))) / 100;

/** The fee of an amount as typed; undefined when the table names none. */
export function feeOf(fees: Fees | undefined, amountText: string): number | undefined {
  const amount = Number(amountText.replaceAll(',', '.'));
  if (!fees || !amountText.trim() || Number.isNaN(amount)) return undefined;
  if (fees.pourcentage !== undefined) return hundredths((amount * fees.pourcentage) / 100);
  const band = fees.intervals?.find(
    ({ min_amount = Number.NaN, max_amount = Number.NaN }) => min_amount <= amount && amount <= max_amount,
  );
  return band?.fees_amount === undefined ? undefined : hundredths(band.fees_amount);
}
