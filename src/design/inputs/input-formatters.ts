import { grouped } from '@/l10n/amounts';

/** What a field shows after an edit, from the text just typed and the one before. */
export type InputFormatter = (text: string, previous: string) => string;

const digitsOf = (text: string) => text.replace(/\D/g, '').replace(/^0+(?=\d)/, '');

/**
 * Whole amounts: "1234567" reads "1 234 567". A point with one or two digits stays in sight, as it may stand before
 * decimals; a third digit shows that it has parted thousands. Behind four digits or more nobody can tell: all stays in
 * sight, and is no amount.
 */
export const groupingFormatter: InputFormatter = (text) => {
  const [, whole = text, decimals = ''] =
    /^(.*\d)([.,]\d{0,2})\D*$/.exec(text) ?? /^((?:\s*\d){4,})([.,]\d{3,})$/.exec(text) ?? [];
  return grouped(digitsOf(whole)) + decimals;
};

/** Amounts with decimals as they are typed, "2 500,5". Whatever would be another amount is refused. */
export function decimalTextInputFormatter(decimalRange: number): InputFormatter {
  const amount = new RegExp(`^(\\d*)([.,]\\d{0,${decimalRange}})?$`);
  return (text, previous) => {
    const [typed, whole = '', decimals = ''] = amount.exec(text.replace(/[^\d.,]/g, '')) ?? [];
    if (typed === undefined) return previous;
    if (typed === ',') return '0.';
    return grouped(whole || (decimals && '0')) + decimals;
  };
}

/** Amounts typed like at a cash register: with two decimals, 9, 8, 7 reads "0.09", "0.98", "9.87". */
export function currencyTextInputFormatter(decimalDigits: number): InputFormatter {
  return (text, previous) => {
    const digits = digitsOf(text);
    const nothingLeft = !digits || (Number(digits) === 0 && text.length < previous.length);
    if (nothingLeft) return '';
    const all = digits.padStart(decimalDigits + 1, '0');
    return `${grouped(all.slice(0, -decimalDigits))}.${all.slice(-decimalDigits)}`;
  };
}

/** Refuses more digits, as of a phone number, however many signs stand between them. */
export const mostDigits =
  (maximum: number): InputFormatter =>
  (text, previous) => {
    const { length } = text.replace(/\D/g, '');
    return length > maximum && length > previous.replace(/\D/g, '').length ? previous : text;
  };

/** Refuses a longer amount than `maximum`, whatever stands behind its point. */
export const noLongerThan =
  (maximum: number): InputFormatter =>
  (text, previous) => {
    const isTooLong = digitsOf(text.replace(/[.,].*/, '')).length > String(maximum).length;
    // Its point has just turned out to part thousands: what stood there would be a thousandth.
    const wasThousandth = /[.,]/.test(previous) && !/[.,]/.test(text);
    return isTooLong && !wasThousandth && text.length > previous.length ? previous : text;
  };
