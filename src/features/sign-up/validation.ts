import { isoDay } from '@/core/dates';
import { isBlank } from '@/core/text';
import type { CustomerDetail } from '@/entities/customer-record';
import { S } from '@/l10n/texts';
import { type Field, type SelfSubscription, valueIn } from './form-definition';

/** What each of the two forms checks. The address and the rights holder never hold a customer up. */
export const PERSONAL_FIELDS: Field[] = [
  ...(['gender', 'firstname', 'lastname', 'birthdate', 'nationalities', 'cityOfBirth'] as const),
  ...(['cityOfResidence', 'postalCode', 'district', 'city', 'country'] as const),
];
export const DOCUMENT_FIELDS: Field[] = [
  ...(['idDetails', 'insuranceDate', 'expirationDate', 'placeOfIssueId'] as const),
  ...(['fieldsOfActivity', 'incomeLevel'] as const),
];

/** Without these the wallet is limited. */
export const OPTIONAL_FIELDS: Field[] = ['address', 'rightsHolder', 'placeOfIssueId'];

/** Whoever was born on this day turns 18 today. */
export function lastBirthDate(): Date {
  const today = new Date();
  return new Date(today.getFullYear() - 18, today.getMonth(), today.getDate());
}

/** Why the customer can't go on with this field as it is. */
export function mistakeOf(field: Field, form: SelfSubscription, detail: CustomerDetail): string | undefined {
  const value = valueIn(detail, field);
  const isRequired = form[field]?.required === true;
  if (field === 'postalCode') return /^\d{1,4}$/.test(value ?? '') ? S.label_length_zipCode : undefined;
  if (field === 'idDetails') return value === '' || (isRequired && !value) ? S.required_input : undefined;
  if (isBlank(value) || (field === 'gender' && value === 'defaultGender')) {
    return isRequired ? S.required_input : undefined;
  }
  // Days are written "yyyy-MM-dd": as texts they have the order of the calendar.
  if (field === 'birthdate' && isRequired && value > isoDay(lastBirthDate())) {
    return S.label_error_birthdate;
  }
  if (field === 'insuranceDate' || field === 'expirationDate') {
    const { creationDate, expirationDate } = detail.document;
    if (creationDate && expirationDate && creationDate >= expirationDate) return S.label_dates_are_invalid;
  }
}

export const lacksOptionalDetails = (form: SelfSubscription, detail: CustomerDetail): boolean =>
  OPTIONAL_FIELDS.some((field) => {
    const value = valueIn(detail, field);
    return value === '' || (value === undefined && form[field]?.required === false);
  });
