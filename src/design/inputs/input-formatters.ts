import { withoutGroups } from '@/core/amount-texts';
import { grouped } from '@/l10n/amounts';

/** What a field shows after an edit, from the text just typed and the one before. */
export type InputFormatter = (text: string, previous: string) => string;

/** "1234,5" as "1 234,5". What is no amount stays in sight. */
export function groupedAmount(text: string, decimals?: number): string {
  const [, whole = '', rest = ''] = /^(?:0+(?=\d))?(\d*)(.*)$/.exec(withoutGroups(text, decimals)) ?? [];
  return grouped(whole || (rest && '0')) + rest;
}

/**
 * Amounts as they are typed. A point stays in sight, as it may stand before decimals, until a third digit shows that it
 * has parted thousands; the next one parts them too.
 */
export function amountFormatter(decimals?: number): InputFormatter {
  let parting = '';
  return (text, previous) => {
    if (!previous) parting = '';
    let amount = text.replace(/[^\d.,،]/g, '');
    if (parting && /^\d+(\D\d{3})+$/.test(amount)) amount = amount.replaceAll(parting, '');
    const shown = groupedAmount(amount, decimals);
    if (!/\D/.test(shown.replaceAll(' ', ''))) parting ||= /\D/.exec(amount)?.[0] ?? '';
    return shown;
  };
}

/** Refuses more digits, as of a phone number, however many signs stand between them. */
export const mostDigits =
  (maximum: number): InputFormatter =>
  (text, previous) => {
    const { length } = text.replace(/\D/g, '');
    return length > maximum && length > previous.replace(/\D/g, '').length ? previous : text;
  };
