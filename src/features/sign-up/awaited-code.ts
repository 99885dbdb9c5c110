import { remember, session } from '@/api/session';

/** In ms. No server tells how long a code serves. */
const CODE_SERVES = 24 * 60 * 60 * 1000;

/**
 * Whether this customer has opened an account that still waits for their code. Phones end the browser while the code is
 * read in another app: whoever comes back isn't asked for their details and photos again.
 */
export function isCodeAwaited(): boolean {
  const { msisdn, since = 0 } = session.awaitedActivation ?? {};
  // The phone's clock may have been put right meanwhile.
  return msisdn === session.msisdn && Math.abs(Date.now() - since) < CODE_SERVES;
}

/** The server has just sent a code. */
export function awaitCode(): void {
  const { msisdn } = session;
  // Whoever has signed out meanwhile leaves nothing behind.
  if (msisdn) void remember({ awaitedActivation: { msisdn, since: Date.now() } });
}

export const stopAwaitingCode = () => void remember({ awaitedActivation: undefined });
