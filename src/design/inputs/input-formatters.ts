/** What a field shows after an edit, from the text just typed and the one before. */
export type InputFormatter = (text: string, previous: string) => string;

const group = (digits: string) => digits.replace(/\B(?=(\d{3})+$)/g, ' ');
const withoutLeadingZeros = (digits: string) => digits.replace(/^0+(?=\d)/, '');

const digitsOnly: InputFormatter = (text) => text.replace(/\D/g, '');

/** Whole amounts: "1234567" reads "1 234 567". Decimals are no further digits: "250.5", pasted, isn't 2 505. */
export const groupingFormatter: InputFormatter = (text, previous) => {
  const [, whole = text, decimals] = /^(.*\d)[.,](\d\d?)\D*$/.exec(text) ?? [];
  return Number(decimals ?? 0) ? previous : group(withoutLeadingZeros(digitsOnly(whole, '')));
};

/** Amounts typed like at a cash register: with two decimals, 9, 8, 7 reads "0.09", "0.98", "9.87". */
export function currencyTextInputFormatter(decimalDigits: number): InputFormatter {
  return (text, previous) => {
    const digits = withoutLeadingZeros(digitsOnly(text, ''));
    const nothingLeft = !digits || (Number(digits) === 0 && text.length < previous.length);
    if (nothingLeft) return '';
    if (decimalDigits === 0) return group(digits);
    const all = digits.padStart(decimalDigits + 1, '0');
    return `${group(all.slice(0, -decimalDigits))}.${all.slice(-decimalDigits)}`;
  };
}

/** Groups the whole part of a number by three and keeps one part after "." or ",". */
export const inputNumberFormatter: InputFormatter = (text) => {
  const number = text.replaceAll(' ', '');
  const separator = number.includes('.') ? '.' : ',';
  const [whole = '', decimals] = number.split(separator);
  return decimals === undefined ? group(whole) : `${group(whole)}${separator}${decimals}`;
};

/** Takes at most `decimalRange` digits after "." or ",", and writes the 0 that a first separator needs. */
export function decimalTextInputFormatter(decimalRange: number): InputFormatter {
  return (text, previous) => {
    const separator = text.includes(',') ? ',' : '.';
    const [whole, decimals, more] = text.split(separator);
    if (decimals === undefined) return text;
    if (more !== undefined || decimals.length > decimalRange) return previous;
    if (text === separator) return '0.';
    return whole ? text : `0${text}`;
  };
}

/** The longest text that an amount field shows for amounts up to `maxAmount`; undefined without a maximum. */
export function getExceptionInputFormattedValueLength(
  decimalDigits: number | undefined,
  maxAmount: number | undefined,
): number | undefined {
  if (maxAmount === undefined) return undefined;
  const digits = String(maxAmount).length;
  const decimals = decimalDigits === undefined ? 0 : decimalDigits + 1;
  return digits + Math.ceil(digits / 3) - 1 + decimals;
}
