import { ungrouped } from './amounts';
import { plainSigns } from './typed-text';

/** Without the blanks between thousands. Other blanks stay: "500 250" is one amount, "2500 250" is none. */
const joined = (text: string) =>
  text.trim().replace(/^\d{1,3}(\s\d{3})+(?!\d)/, (digits) => digits.replace(/\s/g, ''));

const THOUSANDS = /^[1-9]\d{0,2}(?:(?:\.\d{3})+(?=,|$)|(?:,\d{3})+(?=\.|$))/;

/** "1.500" and "1,500.5" without what parts their thousands. "2500.500" stays: nobody can tell. */
export function withoutGroups(text: string, decimals = 0): string {
  const amount = joined(plainSigns(text).replace(/[٬'’]/g, ' ').replaceAll('،', ','));
  // Some currencies have so many decimals.
  if (decimals > 2 && /^\d+[.,]\d{3}$/.test(amount)) return amount;
  return amount.replace(THOUSANDS, (digits) => digits.replace(/\D/g, ''));
}

/** The one way in which amounts are sent. */
const written = (whole: string, decimals: string) =>
  /[1-9]/.test(decimals) ? `${whole}.${decimals}` : whole;

/**
 * The amount that somebody has typed, pasted, scanned or followed a link for, as it is sent: "1.500", "1 500" and
 * "1500,00" are 1500, and "1500,5" is 1500.5. Empty where it is none, or has more decimals than may be: "250,5" is no
 * whole amount.
 */
export function amountOf(text = '', decimals = 0): string {
  const amount = new RegExp(`^0*(\\d+)(?:[.,](${decimals ? `\\d{0,${decimals}}` : '0{0,2}'}))?$`);
  const [, whole = '', rest = ''] = amount.exec(withoutGroups(text, decimals)) ?? [];
  return written(whole, rest);
}

/** The same as a field begins with it: decimals stand there as they were written. */
export function askedAmountOf(text?: string, decimals?: number): string {
  const amount = amountOf(text, decimals);
  return text && amount.includes('.') ? withoutGroups(text, decimals) : amount;
}

/** What a tap fills in of an amount that the server writes: without decimals, as much as is whole. Nothing of a debt. */
export function offeredAmountOf(amount?: string, hasDecimals = false): string {
  const [, whole = '', decimals = ''] = /^(\d+)(?:\.(\d+))?[^\d.]*$/.exec(ungrouped(amount)) ?? [];
  return written(whole, hasDecimals ? decimals : '');
}
