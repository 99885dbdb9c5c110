import { err, ok } from 'neverthrow';
import * as z from 'zod/mini';
import { forgetServerCache, verifyWallet } from '@/api/access';
import { inLanguage } from '@/api/customer-record';
import { segment } from '@/api/post';
import { sendOnce } from '@/api/send-once';
import { session } from '@/api/session';
import { CacheException, type Outcome, RemoteException } from '@/core/failures';
import type { Request } from '@/core/http-client';
import { nationalNumberOf } from '@/core/phone-numbers';
import { settings } from '@/core/settings';
import { CustomerDetail } from '@/entities/customer-record';

type Sent = Promise<Outcome<unknown>>;

/** No answer of these calls is read: its status says it all. */
const send = (method: Request['method'], path: string, body: unknown = {}): Sent =>
  sendOnce({ method, path, body });

/** The customer's own number without its dial code. */
export async function nationalNumber(): Promise<Outcome<string>> {
  // Without a network the numbering plans may be missing.
  const number = settings.country && (await nationalNumberOf(session.msisdn).catch(() => ''));
  return number ? ok(number) : err(new CacheException('notFound'));
}

export const createCustomer = (detail: CustomerDetail): Sent =>
  send('POST', inLanguage('/self-subscription/save-customer'), z.encode(CustomerDetail, detail));

/** For a customer with a line, whose details the operator has already. */
export const createCustomerBrivon = (): Sent => send('POST', inLanguage('/brivon/self-subscription'));

export async function hasWalletByNow(): Promise<boolean> {
  await forgetServerCache();
  const answer = await verifyWallet();
  return answer.isOk() && answer.value.verify === true;
}

export async function activateCustomer(activationCode: string): Sent {
  const number = await nationalNumber();
  if (number.isErr()) return number;
  const answer = await send('PUT', `/self-subscription/activate-customer/${number.value}`, {
    activationCode,
  });
  return answer.mapErr((failure) => {
    if (failure.type !== 'remote' || failure.httpStatus !== 412) return failure;
    const [message] = [failure.errorMessages ?? Object(failure.responseData).errorMessages].flat();
    if (typeof message !== 'string') return failure;
    return new RemoteException('serverDefined', { httpStatus: 412, serverError: { code: 412, message } });
  });
}

export async function resendOtpSelfSubscription(): Sent {
  const number = await nationalNumber();
  return number.isErr() ? number : send('PATCH', `/self-subscription/send-new-otp/${number.value}`);
}

/** Both codes are places on the keypad that `encryptionSequence` names. */
export async function changePassword(codes: {
  encryptionSequence: string;
  actualPasswordEncrypted: string;
  newPasswordEncrypted: string;
}): Sent {
  if (!session.msisdn) return err(new CacheException('notFound'));
  return send('PATCH', inLanguage(`/self-subscription/change-password/${segment(session.msisdn)}`), codes);
}
