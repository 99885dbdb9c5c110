import { AsYouType, type CountryCode, getCountries, getCountryCallingCode } from 'libphonenumber-js/mobile';
import { isWrittenNumber, regrouped, searchedDigits } from '@/core/phone-numbers';
import { searchable } from '@/core/typed-text';
import { language } from '@/l10n/texts';

const flags = import.meta.glob<string>('/node_modules/country-flag-icons/3x2/??.svg', {
  query: '?url&no-inline',
  import: 'default',
  eager: true,
});

export type Country = { isoCode: string; name: string; dialCode: string };

/** Every country with a numbering plan, in the order of the language's alphabet. */
export function countries(): Country[] {
  const names = new Intl.DisplayNames(language(), { type: 'region' });
  return getCountries()
    .map((isoCode) => ({ isoCode, name: names.of(isoCode) ?? isoCode, dialCode: dialCodeOf(isoCode) }))
    .sort((a, b) => a.name.localeCompare(b.name, language()));
}

export const flagOf = (isoCode: string) => flags[`/node_modules/country-flag-icons/3x2/${isoCode}.svg`];

export const dialCodeOf = (isoCode: string) => `+${getCountryCallingCode(isoCode as CountryCode)}`;

/** Countries by any part of their name, or by the start of their dial code. */
export function findCountries(all: Country[], search: string): Country[] {
  const wanted = searchable(search);
  const digits = isWrittenNumber(search) && searchedDigits(search);
  return all.filter(
    ({ name, dialCode }) =>
      searchable(name).includes(wanted) || (digits && dialCode.startsWith(`+${digits}`)),
  );
}

/**
 * Groups the digits as the country writes its numbers. Its own dial code, which a pasted number brings along, stands
 * beside the field already.
 */
export function formatAsTyped(isoCode: string, text: string): string {
  const ownDialCode = new RegExp(`^(\\+|00)${getCountryCallingCode(isoCode as CountryCode)}(?=\\d)`);
  const digits = text.replace(/[^\d+]/g, '').replace(ownDialCode, '');
  return regrouped(new AsYouType(isoCode as CountryCode).input(digits), isoCode);
}
