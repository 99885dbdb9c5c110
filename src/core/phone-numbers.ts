import type { CountryCode } from 'libphonenumber-js/mobile';
import { settings } from './settings';

/** What the phone-number input gives: the number as written, the region that was chosen and its dial code. */
export interface PhoneNumberValue {
  phoneNumber?: string;
  isoCode?: string;
  dialCode?: string;
}

/** All that is known of a number. The numbering plans are large: they load when a number is first read. */
async function parse(number: string, isoCode?: string) {
  const { parsePhoneNumberFromString } = await import('./numbering-plans');
  return parsePhoneNumberFromString(number, isoCode as CountryCode | undefined);
}

/** "+225 07 08 09 10 11" and "2250708091011" as people dial them at home: 0708091011. Unchanged when no region has it. */
export async function withoutDialCode(number: string): Promise<string> {
  const phone = await parse(number.includes('+') ? number : `+${number}`);
  return phone?.country ? phone.nationalNumber : number;
}

/** The dial code of a number that begins with it, without "+"; empty where it has none. */
export async function callingCodeOf(msisdn: string): Promise<string> {
  const phone = await parse(`+${msisdn.replace('+', '')}`).catch(() => undefined);
  return phone?.countryCallingCode ?? '';
}

/** In Côte d'Ivoire people write all ten digits in pairs; the numbering plan leaves the last four together. */
export const regrouped = (written: string, isoCode: string | undefined) =>
  isoCode === 'CI' ? written.replace(/( \d\d)(\d\d?)$/, '$1 $2') : written;

/** A customer's number as people write it, also one typed as at home: the dial code only where it is another country's. */
export async function readableNumber(msisdn: string): Promise<string> {
  const number = /^[0+]/.test(msisdn) ? msisdn : `+${msisdn}`;
  // Without a network the numbering plans may be missing.
  const phone = await parse(number, settings.country).catch(() => undefined);
  if (!phone) return msisdn;
  const isLocal = phone.country === settings.country;
  // A contact's "110" is no "+1 10".
  if (!isLocal && !phone.isPossible()) return msisdn;
  const written = isLocal ? phone.formatNational() : phone.formatInternational();
  return regrouped(written, phone.country);
}

/** A typed number as the server names its customers: dial code and national digits. */
export async function msisdnOf({ phoneNumber = '', isoCode }: PhoneNumberValue): Promise<string> {
  const phone = await parse(phoneNumber, isoCode);
  return (phone?.number ?? phoneNumber).replace(/\D/g, '');
}

/** The national digits of a typed number. */
export async function nationalNumberOf({ phoneNumber = '', isoCode }: PhoneNumberValue): Promise<string> {
  const phone = await parse(phoneNumber, isoCode);
  return phone?.country ? phone.nationalNumber : phoneNumber.replace(/\D/g, '');
}

/**
 * The digits that the server may name a number with: after its dial code and, for one of this country, without it.
 */
export async function serverNamesOf(number: string): Promise<string[]> {
  const phone = await parse(number, settings.country);
  if (!phone) return [number.replace(/\D/g, '')];
  const international = phone.number.slice(1);
  return phone.country === settings.country ? [international, phone.nationalNumber] : [international];
}

/** Whether a number lies in one of the ranges that the operator adds to the numbering plan. */
export async function isInOwnRanges(phone: PhoneNumberValue): Promise<boolean> {
  const ranges = settings.additionalValidPhoneNumbers;
  const digits = ranges && (await nationalNumberOf(phone));
  if (!digits) return false;
  const number = Number(digits);
  return ranges.some(({ start, end }) => Number(start) <= number && number <= Number(end));
}

/** What every phone-number input takes: a mobile number of its region, or one of the operator's own ranges. */
export async function isAcceptedNumber(phone: PhoneNumberValue): Promise<boolean> {
  const parsed = await parse(phone.phoneNumber ?? '', phone.isoCode);
  return parsed?.isValid() || isInOwnRanges(phone);
}

/** A recipient's number as the server names it. Nothing unless it is a mobile one, or in the operator's own ranges. */
export async function eligibleMsisdn(number: string, onlyLocal: boolean): Promise<string | undefined> {
  const isoCode = settings.country;
  const phone = await parse(number, isoCode).catch(() => undefined);
  if (!phone) return undefined;
  const isMobile = phone.isValid() && (onlyLocal ? phone.country === isoCode : phone.country !== undefined);
  if (isMobile || (await isInOwnRanges({ phoneNumber: number, isoCode }))) return phone.number.slice(1);
}
