/*
 * Keeps sign-in sessions in process memory, keyed by access token, so a restart signs everybody
 * out. Opening a session issues both tokens, lookups go by access token, and ending goes by
 * refresh token or by number.
 */
import { randomUUID } from 'node:crypto';
import type { Customer } from '../kit/kit';

const LIFETIME = 24 * 60 * 60 * 1000;

interface Session {
  customer: Customer;
  refreshToken: string;
  expires: number;
}

const sessions = new Map<string, Session>();

export function openSession(customer: Customer): {
  access_token: string;
  refresh_token: string;
  expires_in: number;
} {
  const token = randomUUID();
  const refreshToken = randomUUID();
  sessions.set(token, { customer, refreshToken, expires: Date.now() + LIFETIME });
  // `expires` counts in milliseconds but the client is told seconds, here 86400.
  return { access_token: token, refresh_token: refreshToken, expires_in: LIFETIME / 1000 };
}

export function customerOf(token: string): Customer | undefined {
  const session = sessions.get(token);
  // Unknown and expired tokens give the same undefined.
  return session && session.expires > Date.now() ? session.customer : undefined;
}

/** Ends the session that holds the refresh token, or every session of a customer. */
export function endSessions(whose: { refreshToken: string } | { msisdn: string }): void {
  for (const [token, session] of sessions) {
    const ends =
      'msisdn' in whose
        ? session.customer.msisdn === whose.msisdn
        : session.refreshToken === whose.refreshToken;
    // A Map allows deleting the current entry while it is being iterated.
    if (ends) sessions.delete(token);
  }
}
