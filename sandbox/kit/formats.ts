import { parsePhoneNumberFromString } from 'libphonenumber-js/mobile';
import type { Language } from './kit';

/** An amount as the operator writes it: "125 400". */
export const money = (amount: number, signDisplay: 'auto' | 'exceptZero' = 'auto') =>
  new Intl.NumberFormat('en', { signDisplay, maximumFractionDigits: 2 }).format(amount).replaceAll(',', ' ');

/** "2250708080808" as people write it at home, and "221771234567" with its country: "+221 77 123 45 67". */
export function homeNumber(msisdn: string): string {
  if (/^(225|0)/.test(msisdn)) return msisdn.replace(/^225/, '').replace(/(..)(?=.)/g, '$1 ');
  return parsePhoneNumberFromString(`+${msisdn}`)?.formatInternational() ?? `+${msisdn}`;
}

const LOCALES: Record<Language, string> = { fr: 'fr-FR', en: 'en-GB', ar: 'ar-u-nu-latn' };

export const dateFormat = (language: Language, options: Intl.DateTimeFormatOptions) =>
  new Intl.DateTimeFormat(LOCALES[language], { timeZone: 'Africa/Abidjan', ...options });

/** "24 déc. 2026, 22:19". */
export const MOMENT: Intl.DateTimeFormatOptions = {
  day: 'numeric',
  month: 'short',
  year: 'numeric',
  hour: '2-digit',
  minute: '2-digit',
};

/** A text inside HTML or SVG. */
export const escaped = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');
