import * as z from 'zod';
import { opt, text, wholeNumber } from './codecs';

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
export type UserEntity = z.output<typeof UserEntity>;
