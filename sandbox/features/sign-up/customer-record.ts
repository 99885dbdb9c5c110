/*
 * Answers the request that starts a sign-up: what is known of the customer, the documents and
 * codes to choose from, and the terms, all in the language asked for. The endpoint compares the
 * number in the path with the signed-in customer, then checks the language, and only then reads
 * the customer's file. That file is kept per customer, and sign-up.ts replaces its detail when a
 * form is saved, so a later request returns the saved details.
 */
import type * as z from 'zod/mini';
import type { CustomerDetail, SelfSubscriptionEntity } from '@/entities/customer-record';
import { endpoint, isLanguage, refuse, type Said, type SignedIn, slice } from '../../kit/kit';
import {
  ACTIVITIES,
  COUNTRIES,
  DOCUMENTS,
  INCOME_LEVELS,
  type List,
  NATIONALITIES,
  TERMS,
} from './reference-lists';

type Detail = z.input<typeof CustomerDetail>;

/** Whoever bought a line or opened a wallet has shown their papers. Of the others, the number tells the country. */
export const customerFile = slice(
  ({ msisdn, firstName, lastName, hasLine, secretCode }): { detail: Detail } => {
    // Only the country is known here. The identity is absent, so whoever reads it needs a
    // fallback, as openWallet has.
    if (!hasLine && !secretCode) return { detail: { address: { country: 'CI' } } };
    const year = new Date().getFullYear();
    // For 2250700000001 the phone number becomes 0700000001 and the document number CI000000001.
    // The document's dates move with the current year: in 2025 it runs from 2022-06-12 to
    // 2032-06-11.
    return {
      detail: {
        identity: {
          phoneNumber: msisdn.slice(3),
          gender: 'FEMALE',
          nationality: 'CI',
          familyName: lastName || 'Kouassi',
          name: firstName || 'Aya',
        },
        birth: { birthCity: 'Bouaké', birthDate: '1992-04-17T00:00:00Z' },
        address: { country: 'CI', city: 'Abidjan', address: 'Rue des Jardins, Cocody' },
        document: {
          type: 'CNI',
          number: `CI00${msisdn.slice(-7)}`,
          creationDate: `${year - 3}-06-12`,
          expirationDate: `${year + 7}-06-11`,
          creationPlace: 'Abidjan',
        },
      },
    };
  },
);

const NOT_YOUR_NUMBER: Said = {
  fr: 'Ce numéro n’est pas le vôtre.',
  en: 'This isn’t your number.',
  ar: 'هذا الرقم ليس رقمك.',
};

/**
 * Compares whole numbers, dial code included, so a caller holding a local number must put 225
 * before it.
 */
export function checkNumber({ customer, say }: SignedIn, msisdn: string): void {
  if (msisdn !== customer.msisdn) refuse(403, 403, say(NOT_YOUR_NUMBER));
}

endpoint('/self-subscription/*', (call): z.input<typeof SelfSubscriptionEntity> => {
  const { customer, query } = call;
  checkNumber(call, call.rest);
  const language = query.get('languageCode');
  if (!isLanguage(language)) refuse(400, 400, 'The parameter languageCode is missing.');
  // Keeps the order in which a list is written. Pages are mapped once more below, because there
  // the code goes out as the name: FRONT with the description "front".
  const entries = (list: List) => Object.entries(list).map(([id, label]) => ({ id, name: label[language] }));
  return {
    customerDetail: customerFile(customer).detail,
    customerSupportedDocument: Object.entries(DOCUMENTS).map(([id, { label, pages }]) => ({
      id,
      description: label[language],
      documentPages: entries(pages).map((page) => ({ name: page.id, description: page.name })),
    })),
    customerSupportedNationality: entries(NATIONALITIES),
    customerSupportedActivity: entries(ACTIVITIES),
    customerSupportedIncomeLevel: entries(INCOME_LEVELS),
    customerSupportedCountry: entries(COUNTRIES),
    limitedWalletBalance: { limit: 200_000, unit: ' FCFA' },
    termsAndCondition: { content: [{ isoCode: language, value: TERMS[language] }] },
  };
});
