import * as z from 'zod/mini';
import { toDateTime } from '@/core/dates';
import { type JsonMap, opt, optOr, rows, text, vital, vitalOr } from './codecs';

/**
 * A part of a customer's details; one that the server leaves out is there, and empty. The server wants every key back:
 * without a value a date is the empty text, anything else null.
 */
const part = <Shape extends z.core.$ZodShape>(shape: Shape) => {
  type Wire = z.input<z.ZodMiniObject<Shape>>;
  return z.codec(z.optional(z.custom<Wire | null | undefined>()), vitalOr(z.object(shape), {} as Wire), {
    decode: (value) => value,
    encode: (value) =>
      Object.fromEntries(
        Object.entries(shape).map(([key, field]) => [
          key,
          (value as JsonMap)[key] ?? (field === day ? '' : null),
        ]),
      ) as Wire,
  });
};

/** All of a customer's details are sent back: read as absent, one would be wiped out. */
const word = vital(text);

/**
 * A day of the calendar as "yyyy-MM-dd", whatever time and zone came with it. What is no day, such as the birth year of
 * whoever knows no more, goes back as it came.
 */
const day = z.codec(z.optional(z.nullable(text)), z.optional(text), {
  decode: (value) => {
    if (!value) return undefined;
    return toDateTime(value) ? value.replace(/^(\d{4})-?(\d\d)-?(\d\d).*/, '$1-$2-$3') : value;
  },
  encode: (value) => value,
});

/** The civilities, and what the server calls them. */
export const GENDERS = { mr: 'MALE', mrs: 'FEMALE', miss: 'FEMALE', defaultGender: '' } as const;
export type GenderType = keyof typeof GENDERS;

// No number says any of them: read as a text, one would be sent back as none.
const gender = z.codec(z.optional(z.nullable(z.string())), z.optional(z.custom<GenderType>()), {
  decode: (value) => {
    if (value === null || value === undefined) return undefined;
    return (['mr', 'mrs'] as const).find((key) => GENDERS[key] === value) ?? 'defaultGender';
  },
  encode: (value) => (value ? GENDERS[value] : null),
});

/** A file as base64 text. Despite its name, nothing in it is enciphered. */
const Encrypted = part({ base64Content: word, extension: word, name: word });

/** Who a customer is. */
export const CustomerDetail = z.object({
  address: part({ country: word, zipCode: word, address: word, city: word }),
  signature: part({ rightsHolder: word, encryptedSignature: vital(Encrypted) }),
  identity: part({
    phoneNumber: word,
    gender,
    nationality: word,
    encryptedSelfie: vital(Encrypted),
    familyName: word,
    name: word,
  }),
  document: part({
    number: word,
    type: word,
    creationDate: day,
    encryptedPhotos: vital(z.array(Encrypted)),
    creationPlace: word,
    expirationDate: day,
  }),
  birth: part({ birthCity: word, birthDate: day }),
  job: part({ activityField: word, incomeLevel: word }),
});
export type CustomerDetail = z.output<typeof CustomerDetail>;

/** An entry of a reference list: `id` is what is sent, `name` what is shown. */
const CustomerSupported = z.object({ id: opt(text), name: opt(text) });
export type CustomerSupported = z.output<typeof CustomerSupported>;

/** A kind of identity document, with the pages to photograph. */
const CustomerSupportedDocument = z.object({
  id: opt(text),
  description: opt(text),
  documentPages: vitalOr(z.array(z.object({ name: opt(text), description: opt(text) })), []),
});

/** A field whose list is empty isn't shown: without one that can be read, nobody could fill in the form. */
const references = vitalOr(rows(CustomerSupported), []);

/** What the server knows of a customer, and what its forms offer them. */
export const SelfSubscriptionEntity = z.object({
  customerDetail: vitalOr(CustomerDetail, {}),
  customerSupportedDocument: optOr(z.array(CustomerSupportedDocument), []),
  customerSupportedNationality: references,
  customerSupportedActivity: references,
  customerSupportedIncomeLevel: references,
  customerSupportedCountry: references,
  /** What a wallet may hold and receive while details are missing. */
  limitedWalletBalance: opt(z.object({ limit: opt(z.number()), unit: opt(text) })),
  /** The first text is shown; it is HTML. */
  termsAndCondition: opt(
    z.object({ content: opt(z.array(z.object({ isoCode: opt(text), value: opt(text) }))) }),
  ),
});
export type SelfSubscriptionEntity = z.output<typeof SelfSubscriptionEntity>;

export const getItemFromList = (list: CustomerSupported[], code: string | undefined) =>
  code === undefined ? undefined : list.find(({ id }) => id === code);
