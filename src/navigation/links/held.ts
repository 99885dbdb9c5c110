import { session, type Tap } from '@/api/session';
import { http } from '@/core/http-client';
import { signalsSoFar, wasSentSince } from '../refresh';
import { router, routesOnTop } from '../router/router';
import { routeAt } from '../routes';
import { Signal } from '../signals';
import { waitForCustomer } from './links';

interface Held {
  tap?: Tap;
  /** The key of its page, once that is open. */
  page?: string;
  since: number;
}

let held: Held | undefined;

/** Begins the name of each payment's own mark in the local storage, which holds the payer's number first. */
export const PAYMENT_MARK = 'payment ';

/**
 * Holds what was tapped until the customer leaves its page, by Back or onwards, or pays from it. Should the session end
 * before, they get there after signing in. `open` gives false where it has opened nothing. Without a tap, nothing is
 * held any more.
 */
export async function hold(tap: Tap | undefined, open: () => unknown): Promise<void> {
  const latest: Held = { tap, since: signalsSoFar() };
  held = latest;
  const isOpen = (await open()) !== false;
  if (held !== latest) return;
  if (isOpen) latest.page = routesOnTop().at(-1)?.key;
  else held = undefined;
}

/** What was tapped has led out of the app: nobody is taken there again. */
export function ledOutside(): void {
  if (!held?.page) held = undefined;
}

router.addListener('state', () => {
  const top = routesOnTop();
  // Who has a sheet over it hasn't left it.
  if (!held?.page || top.some(({ name }) => routeAt(name)?.as)) return;
  // A flow may have been opened before its first page.
  if (top.some(({ key }) => key === held?.page)) held.page = top.at(-1)?.key;
  else held = undefined;
});

http.onSignedOut(() => {
  if (held?.tap && !hasPaid(held)) waitForCustomer(held.tap, true);
  held = undefined;
});

/** Also while the payment is under way: its mark stays until the payer knows how it has ended. */
const hasPaid = ({ since }: Held) =>
  wasSentSince(since, Signal.done) ||
  Object.entries(localStorage).some(
    ([key, payment]) => key.startsWith(PAYMENT_MARK) && payment.startsWith(session.authMsisdn),
  );
