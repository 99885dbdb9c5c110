import { createHash } from 'node:crypto';
import type * as z from 'zod/mini';
import type { UserInf } from '@/entities/user';
import { Answer, type Call, type Customer, endpoint, isLanguage, refuse, slice } from '../../kit/kit';

/** What customers tell of themselves, and may change in their account. */
export const profile = slice(({ firstName, lastName }) => ({
  name: `${firstName} ${lastName}`.trim(),
  email: firstName && `${firstName.toLowerCase()}@example.com`,
  birthdate: firstName && '1994-05-17',
  userAddress: firstName && 'Cocody, Abidjan',
  avatar: '',
  collectData: true,
  /** Newcomers are still to be asked for that. */
  showCollectDataBS: firstName !== '',
}));

export const encryptedMsisdnOf = ({ msisdn }: Customer) => createHash('sha256').update(msisdn).digest('hex');

const userInfo = ({ customer, language }: Pick<Call, 'language'> & { customer: Customer }) => {
  const { msisdn, secretCode, hasLine } = customer;
  return {
    ...profile(customer),
    msisdn,
    encryptedMsisdn: encryptedMsisdnOf(customer),
    username: msisdn,
    lang: language,
    type: hasLine ? 'BRIVON' : secretCode ? 'BM' : 'OTT',
  } satisfies z.input<typeof UserInf>;
};

endpoint('/user-info', userInfo);

endpoint('/edit-user-info', (call) => {
  const own = profile(call.customer);
  const changes = Object.entries(call.body).filter(([name]) => Object.hasOwn(own, name));
  if (changes.some(([name, value]) => typeof value !== typeof Object(own)[name])) refuse(400, 400);
  Object.assign(own, Object.fromEntries(changes));
  return userInfo(call);
});

/** In which the operator writes to the customer. */
endpoint('/update-language', ({ body, customer }) => {
  if (!isLanguage(body.lang)) refuse(400, 400);
  customer.language = body.lang;
  return new Answer(204);
});

/** Who joins at an invitation is noted once, with their first sign-in. */
const joined = slice(() => ({ isReferred: false }));

endpoint('/cashinReferral', ({ body, customer }) => {
  if (body.isNewConnection) joined(customer).isReferred = true;
  return joined(customer);
});
