/** The number that a text spells; 0 when it spells none. For ratings and counts, never to add up money. */
export function parseStringToDouble(text: string | undefined): number {
  const value = Number(text);
  return Number.isFinite(value) ? value : 0;
}

/** Two decimals, halves away from zero: 1.005 is 1.01, although no float is exactly 1.005. */
export const toPrecision = (value: number) =>
  (Math.sign(value) * Math.round(Number((Math.abs(value) * 100).toPrecision(15)))) / 100;
