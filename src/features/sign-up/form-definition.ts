import * as z from 'zod/mini';
import { settings } from '@/core/settings';
import { text, vital } from '@/entities/codecs';
import type { CustomerDetail } from '@/entities/customer-record';

type Place = { [Part in keyof CustomerDetail]: [Part, keyof CustomerDetail[Part]] }[keyof CustomerDetail];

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
  cityOfResidence: ['address', 'city'],
  district: ['address', 'address'],
  idDetails: ['document', 'number'],
  insuranceDate: ['document', 'creationDate'],
  expirationDate: ['document', 'expirationDate'],
  placeOfIssueId: ['document', 'creationPlace'],
  fieldsOfActivity: ['job', 'activityField'],
  incomeLevel: ['job', 'incomeLevel'],
  rightsHolder: ['signature', 'rightsHolder'],
} satisfies Record<string, Place>;

export type Field = keyof typeof PLACES;

export function valueIn(detail: CustomerDetail, field: Field): string | undefined {
  const [part, key] = PLACES[field];
  return (detail[part] as Record<string, string | undefined>)[key];
}

export function withValue(detail: CustomerDetail, field: Field, value: string | undefined): CustomerDetail {
  const [part, key] = PLACES[field];
  return { ...detail, [part]: { ...detail[part], [key]: value } };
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
