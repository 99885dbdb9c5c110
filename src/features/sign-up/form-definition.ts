import * as z from 'zod/mini';
import { settings } from '@/core/settings';
import { isBlank } from '@/core/text';
import { text, vital } from '@/entities/codecs';
import type { CustomerDetail } from '@/entities/customer-record';

/** The server has one place for the address and the district, and one for both cities: each field keeps its own text. */
type OwnTexts = { address: { district?: string; cityOfResidence?: string } };
export type Detail = CustomerDetail & OwnTexts;

type Place = { [Part in keyof Detail]: [Part, keyof Detail[Part]] }[keyof Detail];

/** The fields of the forms by their names in the configuration, and where each stands in the customer's details. */
const PLACES = {
  gender: ['identity', 'gender'],
  firstname: ['identity', 'familyName'],
  lastname: ['identity', 'name'],
  nationalities: ['identity', 'nationality'],
  birthdate: ['birth', 'birthDate'],
  cityOfBirth: ['birth', 'birthCity'],
  address: ['address', 'address'],
  postalCode: ['address', 'zipCode'],
  city: ['address', 'city'],
  country: ['address', 'country'],
  cityOfResidence: ['address', 'cityOfResidence'],
  district: ['address', 'district'],
  idDetails: ['document', 'number'],
  insuranceDate: ['document', 'creationDate'],
  expirationDate: ['document', 'expirationDate'],
  placeOfIssueId: ['document', 'creationPlace'],
  fieldsOfActivity: ['job', 'activityField'],
  incomeLevel: ['job', 'incomeLevel'],
  rightsHolder: ['signature', 'rightsHolder'],
} satisfies Record<string, Place>;

export type Field = keyof typeof PLACES;

export function valueIn(detail: Detail, field: Field): string | undefined {
  const [part, key] = PLACES[field];
  return (detail[part] as Record<string, string | undefined>)[key];
}

export function withValue(detail: Detail, field: Field, value: string | undefined): Detail {
  const [part, key] = PLACES[field];
  return { ...detail, [part]: { ...detail[part], [key]: value } };
}

const SHARED = [
  ['address', 'district'],
  ['city', 'cityOfResidence'],
] as const;

/** What the server knows stands in the field that is shown. */
export function forForm(detail: CustomerDetail, form: SelfSubscription | undefined): Detail {
  const address: Detail['address'] = { ...detail.address };
  for (const [first, second] of SHARED) {
    if (form?.[first]?.show || !form?.[second]?.show) continue;
    address[second] = address[first];
    address[first] = undefined;
  }
  return { ...detail, address };
}

export function forServer({ address, ...detail }: Detail): CustomerDetail {
  const { district, cityOfResidence, ...sent } = address;
  const both = (...texts: (string | undefined)[]) =>
    [...new Set(texts.filter((text) => !isBlank(text)))].join(', ') || texts[0];
  return {
    ...detail,
    address: { ...sent, address: both(sent.address, district), city: both(sent.city, cityOfResidence) },
  };
}

const answer = vital(z.boolean());
const Input = vital(z.object({ show: answer, required: answer, disabled: answer }));

const SelfSubscription = z.object({
  ...(Object.fromEntries(Object.keys(PLACES).map((field) => [field, Input])) as Record<Field, typeof Input>),
  /** `required` lets customers change what the server knows of them. */
  editInfo: Input,
  /** True: photos, details, signature. False: details, photos, activation code. */
  navigationDefault: answer,
  /** Stands before the base64 text of every file. */
  customBase64: vital(text),
});
export type SelfSubscription = z.output<typeof SelfSubscription>;

/** Nothing where the configuration has no such form, or a faulty one. */
export const readForm = (isTelco: boolean): SelfSubscription | undefined =>
  SelfSubscription.safeParse(isTelco ? settings.selfSubscriptionTelco : settings.selfSubscription).data;
