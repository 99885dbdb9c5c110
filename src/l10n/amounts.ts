import { language } from './texts';

/** "1234567" as "1 234 567". */
export const grouped = (digits: string) => digits.replace(/\B(?=(\d{3})+$)/g, ' ');

/**
 * A number as "1 234.5", in French "1 234,5": at most two decimals. So is what a server writes without spaces; any other
 * text stays as it is.
 */
export function formatPrice(value: number | string | undefined = ''): string {
  const text = typeof value === 'number' ? String(Number(value.toFixed(2))) : value;
  const [, whole, decimals] = /^([-+−]?(?:0|[1-9]\d*))(?:[.,](\d\d?))?$/.exec(text) ?? [];
  if (whole === undefined) return text;
  return grouped(whole) + (decimals ? `${language() === 'fr' ? ',' : '.'}${decimals}` : '');
}

/** The same with its currency. */
export const formatAmount = (value: number | string | undefined, currency: string | undefined): string =>
  [formatPrice(value), currency].filter(Boolean).join('\u00a0');
