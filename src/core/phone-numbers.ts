import type { CountryCode, PhoneNumber } from 'libphonenumber-js/mobile';
import { err, ok, type Result } from 'neverthrow';
import { settings } from './settings';
import { plainSigns } from './typed-text';

/** What the phone-number input gives: the number as written, the region that was chosen and its dial code. */
export interface PhoneNumberValue {
  phoneNumber?: string;
  isoCode?: string;
  dialCode?: string;
}

/** Whether a text is a number, or the beginning of one, however people write it: "0708", "(+225) 07/08", "tel:07". */
export const isWrittenNumber = (text: string) => /^(tel:)?[\s(]*\+?[\s(]*\d[\d\s()./-]*$/i.test(text.trim());

/** What is dialled of a written number, with "+" where its dial code is said to come first: "(00225) 07-08" is "+2250708". */
function dialled(written: string): string {
  // "tel:0708091011;ext=12"
  const [number = ''] = plainSigns(written).split(/[;,]/);
  const digits = number.replace(/\D/g, '');
  return /^\D*\+/.test(number) ? `+${digits}` : digits.replace(/^00/, '+');
}

/** What a search for a number, or for a part of one, compares with the digits of others. */
export const searchedDigits = (written: string) => dialled(written).replace('+', '');

/** Whether a number lies in one of the ranges that the operator adds to the numbering plan. */
const isInOwnRanges = ({ nationalNumber }: PhoneNumber) =>
  settings.additionalValidPhoneNumbers?.some(
    ({ start, end }) => Number(start) <= Number(nationalNumber) && Number(nationalNumber) <= Number(end),
  );

const isMobile = (phone?: PhoneNumber) => phone && (phone.isValid() || isInOwnRanges(phone));

/**
 * The one reading of a written number: as people of its region dial it, or with any dial code, behind "+", "00" or
 * nothing. The numbering plans are large: they load when a number is first read. Throws where they can't.
 */
async function parse(written: string, isoCode = settings.country): Promise<PhoneNumber | undefined> {
  const { parsePhoneNumberFromString } = await import('./numbering-plans');
  const digits = dialled(written);
  const atHome = parsePhoneNumberFromString(digits, isoCode as CountryCode);
  if (digits.startsWith('+')) return atHome;
  const readings = [atHome, parsePhoneNumberFromString(`+${digits}`)];
  return readings.find(isMobile) ?? readings.find((phone) => phone?.isPossible()) ?? atHome;
}

/** The dial code of a number that the server has written, without "+"; empty where it has none. */
export async function callingCodeOf(msisdn: string): Promise<string> {
  const phone = await parse(msisdn).catch(() => undefined);
  return phone?.countryCallingCode ?? '';
}

/** In Côte d'Ivoire people write all ten digits in pairs; the numbering plan leaves the last four together. */
export const regrouped = (written: string, isoCode: string | undefined) =>
  isoCode === 'CI' ? written.replace(/( \d\d)(\d\d?)$/, '$1 $2') : written;

/** A customer's number as people write it: the dial code only where it is another country's. */
export async function readableNumber(number: string): Promise<string> {
  // Without a network the numbering plans may be missing.
  const phone = await parse(number).catch(() => undefined);
  if (!phone?.isPossible()) return number;
  const written = phone.country === settings.country ? phone.formatNational() : phone.formatInternational();
  return regrouped(written, phone.country);
}

/** A written number as the server names its customers: dial code and national digits. */
export async function msisdnOf({ phoneNumber = '', isoCode }: PhoneNumberValue): Promise<string> {
  const phone = await parse(phoneNumber, isoCode);
  return (phone?.number ?? phoneNumber).replace(/\D/g, '');
}

/** Mobile numbers as people dial them where the operator is at home, and the dial code there. */
const AT_HOME: Record<string, [mobile: RegExp, dialCode: string]> = {
  CI: [/^0[1-9]\d{8}$/, '225'],
  CM: [/^6\d{8}$/, '237'],
};

/** The same at once, for the digits of most numbers; nothing for those that take the numbering plans. */
export function plainMsisdnOf({
  phoneNumber = '',
  isoCode = settings.country,
}: PhoneNumberValue): string | undefined {
  const [mobile, dialCode] = AT_HOME[isoCode] ?? [];
  if (mobile?.test(phoneNumber)) return dialCode + phoneNumber;
  // Too long for a number without its dial code.
  return mobile && /^[1-9]\d{10,}$/.test(phoneNumber) ? phoneNumber : undefined;
}

/** The national digits of a written number. */
export async function nationalNumberOf(number: string): Promise<string> {
  const phone = await parse(number);
  return phone?.country ? phone.nationalNumber : number.replace(/\D/g, '');
}

/**
 * The digits that the server may name a number with: after its dial code and, for one of this country, without it.
 */
export async function serverNamesOf(number: string): Promise<string[]> {
  const phone = await parse(number);
  if (!phone) return [searchedDigits(number)];
  const international = phone.number.slice(1);
  return phone.country === settings.country ? [international, phone.nationalNumber] : [international];
}

/**
 * The ways to write a mobile number for those who may take only one of them, the usual one first: as people here dial it,
 * then with its dial code. None for any other text.
 */
export async function plainFormsOf(written: string): Promise<string[]> {
  const phone = await parse(written);
  if (!phone || !isMobile(phone)) return [];
  const { number, nationalNumber, country } = phone;
  return country === settings.country ? [nationalNumber, number.slice(1), number] : [number, number.slice(1)];
}

/** Why a number won't do: it has too few or too many digits, it is of the wrong kind, or no network was there to read it. */
export type NumberFault = 'mistyped' | 'unfit' | 'unread';

/** A mobile number as the server names it, or one in the operator's own ranges. `onlyLocal` takes none of other countries. */
export async function mobileNumberOf(
  { phoneNumber = '', isoCode }: PhoneNumberValue,
  { onlyLocal = false } = {},
): Promise<Result<string, NumberFault>> {
  try {
    const phone = await parse(phoneNumber, isoCode);
    if (phone && isMobile(phone) && (!onlyLocal || phone.country === settings.country))
      return ok(phone.number.slice(1));
    return err(phone?.isPossible() ? 'unfit' : 'mistyped');
  } catch {
    return err('unread');
  }
}
