import * as z from 'zod/mini';
import { lenientEnum, opt, optOr, text, wholeNumber } from './codecs';

/** The signed-in customer, as the device keeps it. */
export const UserEntity = z.object({
  userName: opt(text),
  token: opt(text),
  firstName: opt(text),
  lastName: opt(text),
  email: opt(text),
  mainMsisdn: opt(text),
  gender: opt(wholeNumber),
  avatar: opt(text),
  refreshToken: opt(text),
  name: opt(text),
  dataCollect: opt(z.boolean()),
  showCollectDataBS: opt(z.boolean()),
});

const UserType = lenientEnum(['BRIVON', 'OTT', 'BM', ''], '');

/** The customer's profile, as the server tells it. */
export const UserInf = z.object({
  msisdn: opt(text),
  encryptedMsisdn: opt(text),
  username: opt(text),
  birthdate: optOr(text, ''),
  userAddress: optOr(text, ''),
  email: optOr(text, ''),
  avatar: optOr(text, ''),
  name: optOr(text, ''),
  lang: opt(text),
  type: opt(UserType),
  collectData: optOr(z.boolean(), false),
});
export type UserInf = z.output<typeof UserInf>;
