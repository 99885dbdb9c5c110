/** An amount as the server writes it, "1 000" or "12,500.50", as a decimal text without grouping. */
export const ungrouped = (amount = ''): string =>
  amount.replace(/\s|,(?=\d{3}(?!\d))/g, '').replace(',', '.');

/** The amount that somebody typed, with "," or "." before the decimals; undefined when it is none. */
export function typedAmount(text: string | undefined): number | undefined {
  const digits = text?.replace(/\s+/g, '').replace(',', '.');
  return digits && /^\d*\.?\d*$/.test(digits) && digits !== '.' ? Number(digits) : undefined;
}

/** The number that a text spells, also as "12 500"; 0 when it spells none. */
export function parseStringToDouble(text: string | undefined): number {
  const value = Number(ungrouped(text));
  return Number.isFinite(value) ? value : 0;
}

/** Two decimals, halves away from zero: 1.005 is 1.01, although no float is exactly 1.005. */
export const toPrecision = (value: number) =>
  (Math.sign(value) * Math.round(Number((Math.abs(value) * 100).toPrecision(15)))) / 100;
