import { dequal } from 'dequal/lite';
import { err } from 'neverthrow';
import * as z from 'zod/mini';
import { CacheException, type Outcome } from '@/core/failures';
import { type GenderType, getItemFromList, SelfSubscriptionEntity } from '@/entities/customer-record';
import { S } from '@/l10n/texts';
import { call, segment } from './post';
import { session } from './session';

const NOTHING = z.decode(SelfSubscriptionEntity, {});

/** One that says nothing is none. What else must be there depends on the form: a short one needs no lists. */
const Account = SelfSubscriptionEntity.check(z.refine((account) => !dequal(account, NOTHING)));

/** The calls about a customer's record name the language in their address too. */
export const inLanguage = (path: string) => `${path}?languageCode=${encodeURIComponent(session.language)}`;

/** Of two nationalities with one name, each says its country: "Congolaise (Congo)", "Congolaise (RD Congo)". */
function toldApart(account: SelfSubscriptionEntity): SelfSubscriptionEntity {
  const { customerSupportedNationality: all, customerSupportedCountry: countries } = account;
  const customerSupportedNationality = all.map(({ id, name }) => {
    const isAlone = all.every((other) => other.name !== name || other.id === id);
    return { id, name: isAlone ? name : `${name} (${getItemFromList(countries, id)?.name ?? id})` };
  });
  return { ...account, customerSupportedNationality };
}

export async function getAccountInfo(): Promise<Outcome<SelfSubscriptionEntity>> {
  if (!session.msisdn) return err(new CacheException('notFound'));
  const path = inLanguage(`/self-subscription/${segment(session.msisdn)}`);
  return (await call(Account, { method: 'GET', path })).map(toldApart);
}

/** The one list of the forms that doesn't come from the server. */
export const getGenders = (): { id: GenderType; name: string }[] => [
  { id: 'mr', name: S.label_mr },
  { id: 'mrs', name: S.label_mrs },
  { id: 'miss', name: S.label_miss },
];
