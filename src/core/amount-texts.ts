/** Without the blanks between thousands. Other blanks stay: "500 250" is one amount, "2500 250" is none. */
const joined = (text: string) =>
  text.trim().replace(/^\d{1,3}(\s\d{3})+(?!\d)/, (digits) => digits.replace(/\s/g, ''));

/** The whole amount that a text says: 2500 for "2 500.00". Empty where its decimals count, as in "250.5". */
export const wholeAmountOf = (text = ''): string => /^0*(\d+)(?:[.,]0{0,2})?$/.exec(joined(text))?.[1] ?? '';

/** What a link or a code asks for. What the field can't hold must not be paid: it is left out. */
export const askedAmountOf = (text = '', hasDecimals = false): string =>
  hasDecimals ? (/^0*(\d+(?:[.,]\d\d?)?)$/.exec(joined(text))?.[1] ?? '') : wholeAmountOf(text);

/** An amount as the server writes it, "1 000" or "12,500.50", as a decimal text without grouping. */
export const ungrouped = (amount = ''): string =>
  amount.replace(/\s|,(?=\d{3}(?!\d))/g, '').replace(',', '.');

/** What a tap fills in of an amount that the server writes: without decimals, as much as is whole. */
export const offeredAmountOf = (amount?: string, hasDecimals = false): string =>
  hasDecimals ? ungrouped(amount) : ungrouped(amount).replace(/\..*/, '');

/** The amount that somebody typed, with "," or "." before the decimals; undefined when it is none. */
export function typedAmount(text: string | undefined): number | undefined {
  const digits = text?.replace(/\s+/g, '').replace(',', '.');
  return digits && /^\d*\.?\d*$/.test(digits) && digits !== '.' ? Number(digits) : undefined;
}
