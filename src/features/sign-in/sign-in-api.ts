import { err, ok } from 'neverthrow';
import * as z from 'zod/mini';
import { call } from '@/api/post';
import { sendOnceInTurn } from '@/api/send-once';
import { remember, session } from '@/api/session';
import { type Outcome, RemoteException } from '@/core/failures';
import { settings } from '@/core/settings';
import { isBlank } from '@/core/text';
import { flag, opt, text, wholeNumber } from '@/entities/codecs';

const known = z.pipe(text, z.string().check(z.refine((value) => !isBlank(value))));

/** Who has signed in, and the tokens of their session. Whatever else the server writes here keeps nobody out. */
export const ResponseLogin = z.object({
  access_token: known,
  refresh_token: opt(text),
  msisdn: known,
  userName: opt(text),
  firstName: opt(text),
  lastName: opt(text),
  name: opt(text),
  email: opt(text),
  gender: opt(wholeNumber),
  avatar: opt(text),
  lang: opt(text),
  collectData: opt(flag),
  showCollectDataBS: opt(flag),
});
export type ResponseLogin = z.output<typeof ResponseLogin>;

/** Has a one-time code sent to the number, and notes that for a phone that ends the app while the code is read. */
export async function verifyNumber(msisdn: string): Promise<Outcome<void>> {
  const body = { msisdn, ...(settings.otpClassic ? {} : { device: 'ANDROID' }) };
  const before = session.codeAskedFor;
  // The text message may arrive where the answer doesn't.
  void remember({ codeAskedFor: msisdn });
  const answer = await sendOnceInTurn({ method: 'POST', path: '/explicit-identify/token', body });
  if (answer.isErr()) {
    if (answer.error.fate === 'refused')
      void remember({ codeAskedFor: before === msisdn ? undefined : before });
    return err(answer.error);
  }
  const { status } = answer.value;
  if (status !== 201) return err(new RemoteException('serverUndefined', { httpStatus: status }));
  await remember({ authMsisdn: msisdn, codeSentAt: Date.now() });
  return ok();
}

/** The server doesn't tell how long a code serves. One that is too old costs its owner a tap on "Send a new code". */
const CODE_LIFETIME = 10 * 60_000;

/**
 * A code that was sent may still serve, unless another number has asked for one since. The phone's clock may have been
 * set back meanwhile.
 */
export const isCodeAwaited = () =>
  [session.authMsisdn, ''].includes(session.codeAskedFor) &&
  Math.abs(Date.now() - session.codeSentAt) < CODE_LIFETIME;

/** Whose code a text message's link brings, if this browser has asked for one. */
export const numberOfLinkedCode = () => session.codeAskedFor || (isCodeAwaited() ? session.authMsisdn : '');

/** A code serves once: after a lost answer, it is the same request again. The server needn't repeat the number. */
export const verifyOTP = async (msisdn: string, otp: string): Promise<Outcome<ResponseLogin>> =>
  (
    await call(z.extend(ResponseLogin, { msisdn: opt(known) }), {
      method: 'POST',
      path: '/explicit-identify/verify',
      body: { msisdn, otp },
      send: sendOnceInTurn,
    })
  ).map((login) => ({ ...login, msisdn: login.msisdn ?? msisdn }));

/** Has the operator recognise the line that the phone uses: it works over mobile data alone. */
export const authDedud = (): Promise<Outcome<ResponseLogin>> =>
  call(ResponseLogin, {
    method: 'POST',
    path: '/dedud/token',
    body: { tenantId: settings.tenantId, lang: settings.lang },
  });
