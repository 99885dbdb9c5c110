import { getUserInf } from '@/api/account';
import { session } from '@/api/session';
import { track } from '@/core/analytics';
import { http } from '@/core/http-client';
import { jsonMap, vitalOr } from '@/entities/codecs';

export async function checkSession() {
  const answer = await http.send({ method: 'POST', path: '/session/validate' });
  if (answer.isErr()) return { status: 'inactive' };
  return vitalOr(jsonMap, {}).safeParse(answer.value.body).success
    ? { status: 'active' }
    : { status: 'error', message: 'The answer is not an object.' };
}

export const login = () =>
  session.token
    ? { status: 'success', token: session.token }
    : { status: 'error', message: 'Token retrieval failed or token is invalid.' };

/** A program knows the customer's number only encrypted, and hands it back like that with a payment. */
export async function getUserProfile() {
  const answer = await getUserInf();
  if (answer.isErr()) {
    return { status: 'error', message: 'An error occurred while retrieving the user profile.' };
  }
  const { msisdn, encryptedMsisdn = null, ...profile } = answer.value;
  track('User Identified', { user_type: profile.type ?? '' }, { force: true });
  // The user name may be the number.
  const told = Object.entries(profile).filter(([, value]) => value !== undefined && value !== msisdn);
  return { status: 'success', userInfo: { ...Object.fromEntries(told), msisdn: encryptedMsisdn } };
}
