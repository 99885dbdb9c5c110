import * as z from 'zod/mini';
import type { Outcome } from '@/core/failures';
import { clearResponseCache } from '@/core/response-cache';
import { type JsonMap, vitalOr } from '@/entities/codecs';
import { EntityVerifyOtt, ResponseVerifyNumberEntity, VerifyWalletEntity } from '@/entities/verifications';
import { post } from './post';
import { session } from './session';

// An answer that says nothing is no "no".
const WalletAnswer = VerifyWalletEntity.check(
  z.refine(({ message, ...facts }) => Object.values(facts).some((fact) => fact !== undefined)),
);

const listeners = new Set<(wallet: VerifyWalletEntity) => void>();

/** Hears each answer about the customer's wallet, whichever page has asked. */
export const onWalletVerified = (listener: (wallet: VerifyWalletEntity) => void) => listeners.add(listener);

/** Whether the customer has a wallet. */
export async function verifyWallet(): Promise<Outcome<VerifyWalletEntity>> {
  const { msisdn } = session;
  const answer = await post(WalletAnswer, '/wallet/verify');
  // The next customer of the phone has a wallet of their own.
  if (answer.isOk() && session.msisdn === msisdn) for (const listener of listeners) listener(answer.value);
  return answer;
}

/** Whether the customer has a line of ours. Most have: the server may say nothing of it, and only a clear no counts. */
export const hasLine = async (): Promise<Outcome<boolean>> =>
  (await post(vitalOr(EntityVerifyOtt, {}), '/ott/verify')).map(({ verify }) => !verify);

/** Whether a chosen number is a line of ours. */
export const verifySelectedNumber = (body: JsonMap) =>
  post(ResponseVerifyNumberEntity, '/check-contract', body, { guests: true });

/** Makes the server ask the wallet anew, after something about it has changed. */
export async function forgetServerCache(): Promise<Outcome<unknown>> {
  const answer = await post(z.unknown(), '/delete-cache', {});
  await clearResponseCache();
  return answer;
}
