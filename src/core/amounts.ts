import { ungrouped } from './amount-texts';

/** The number that a text spells, also as "12 500"; 0 when it spells none. */
export function parseStringToDouble(text: string | undefined): number {
  const value = Number(ungrouped(text));
  return Number.isFinite(value) ? value : 0;
}

/** Two decimals, halves away from zero: 1.005 is 1.01, although no float is exactly 1.005. */
export const toPrecision = (value: number) =>
  (Math.sign(value) * Math.round(Number((Math.abs(value) * 100).toPrecision(15)))) / 100;
