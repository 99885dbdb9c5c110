import { isoDay } from '@/core/dates';
import { isInOperatorsLetters, isTooLongName, LONGEST_NAME } from '@/core/names';
import { isBlank } from '@/core/text';
import { getItemFromList, type SelfSubscriptionEntity } from '@/entities/customer-record';
import { S } from '@/l10n/texts';
import { type Detail, type Field, type SelfSubscription, valueIn } from './form-definition';

/** What each of the two forms checks. The address, its postal code and the rights holder never hold a customer up. */
export const PERSONAL_FIELDS: Field[] = [
  ...(['gender', 'firstname', 'lastname', 'birthdate', 'nationalities', 'cityOfBirth'] as const),
  ...(['cityOfResidence', 'district', 'city', 'country'] as const),
];
export const DOCUMENT_FIELDS: Field[] = [
  ...(['idDetails', 'insuranceDate', 'expirationDate', 'placeOfIssueId'] as const),
  ...(['fieldsOfActivity', 'incomeLevel'] as const),
];

/** What stands on the identity document itself. */
export const PAPER_FIELDS: Field[] = ['idDetails', 'insuranceDate', 'expirationDate', 'placeOfIssueId'];

/** Without these the wallet is limited. */
export const OPTIONAL_FIELDS: Field[] = ['address', 'rightsHolder', 'placeOfIssueId'];

/** What the operator doesn't take of a name is said while it is typed. */
export const NAMES: Field[] = ['firstname', 'lastname'];

const mistakeInName = (name: string) => {
  if (!isInOperatorsLetters(name)) return S.label_latin_letters;
  return isTooLongName(name) ? S.label_name_too_long(LONGEST_NAME) : undefined;
};

/** What these fields are chosen from. One whose list is empty isn't shown: nobody could fill it in. */
const LISTS: { [Chosen in Field]?: keyof SelfSubscriptionEntity & `customerSupported${string}` } = {
  nationalities: 'customerSupportedNationality',
  country: 'customerSupportedCountry',
  fieldsOfActivity: 'customerSupportedActivity',
  incomeLevel: 'customerSupportedIncomeLevel',
};

/** Whoever was born on this day turns 18 today. */
export function lastBirthDate(): Date {
  const today = new Date();
  return new Date(today.getFullYear() - 18, today.getMonth(), today.getDate());
}

/** Of some customers the operator knows only the year: "1955", "1955-00-00". */
export const isDay = (value = '') => /^\d{4}-(?!00)\d\d-(?!00)\d\d$/.test(value);

/** Why the customer can't go on with this field as it is. */
export function mistakeOf(
  field: Field,
  form: SelfSubscription,
  detail: Detail,
  account?: SelfSubscriptionEntity,
): string | undefined {
  const value = valueIn(detail, field);
  const list = LISTS[field] && account?.[LISTS[field]];
  if (!form[field]?.show || list?.length === 0) return undefined;
  const isRequired = form[field].required === true;
  // What the server has told may be locked or hidden: nobody could mend it.
  const isTold = account !== undefined && value === valueIn(account.customerDetail, field);
  if (field === 'idDetails')
    return (value === '' && !isTold) || (isRequired && !value) ? S.required_input : undefined;
  const isMissing = field === 'birthdate' ? !isDay(value) : field === 'gender' && value === 'defaultGender';
  if (isBlank(value) || isMissing) {
    return isRequired ? S.required_input : undefined;
  }
  if (NAMES.includes(field) && !isTold) return mistakeInName(value);
  if (list && !isTold && !getItemFromList(list, value)) return S.label_choose_from_list;
  // Days are written "yyyy-MM-dd": as texts they have the order of the calendar.
  if (field === 'birthdate' && isRequired && value > isoDay(lastBirthDate())) {
    return S.label_error_birthdate;
  }
  if (!isTold && (field === 'insuranceDate' || field === 'expirationDate')) {
    const { creationDate, expirationDate } = detail.document;
    if (creationDate && expirationDate && creationDate >= expirationDate) return S.label_dates_are_invalid;
  }
}

export const lacksOptionalDetails = (form: SelfSubscription, detail: Detail): boolean =>
  OPTIONAL_FIELDS.some((field) => {
    if (!form[field]?.show) return false;
    const value = valueIn(detail, field);
    return value === '' || (value === undefined && form[field].required === false);
  });
