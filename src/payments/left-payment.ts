import { onCustomerChanged, session } from '@/api/session';
import { isBlank } from '@/core/text';
import { PAYMENT_MARK } from '@/navigation/links/held';
import { pagesOnTheWay } from './open-pages';

const LINE_PAGES = [
  '/MyLinePage',
  '/ByPassMainPage',
  '/DataPackageMainPage',
  '/TopUpMainPage',
  '/MoneyTransfertPagePath',
  '/SosPagePath',
  '/transferDataPage',
  '/PaymentMethodChoicePagePath',
];

/**
 * To be called when the customer knows what became of a payment, or that nobody knows yet. Gives the lines that it may
 * stand with: only the server knows whether it took their credit or money.
 */
export type Told = () => string[];

/**
 * From here until it is told, whoever leaves the app hears at their next start that the payment may have gone through. Its
 * mark holds the payer's number, then those of the lines whose histories may have the payment. It outlives the window,
 * which customers close when a payment seems to hang.
 */
export function paymentSent(): Told {
  const mark = PAYMENT_MARK + crypto.randomUUID();
  const lines = linesOnTheWay();
  localStorage.setItem(mark, [session.msisdn, ...lines].join(' '));
  const release = holdLock(mark);
  const stopListening = onCustomerChanged(release);
  return () => {
    stopListening();
    localStorage.removeItem(mark);
    release();
    return lines;
  };
}

/** Whose payments are told here, until their session ends: then the phone may be another's. A guest has none. */
export interface Payer {
  msisdn: string;
  hasLeft: () => boolean;
  /** Somebody else has signed in since. */
  hasSuccessor: () => boolean;
}

export function payerOfNow(): Payer {
  const { token, msisdn } = session;
  const hasLeft = () => !isBlank(token) && session.token !== token;
  return {
    msisdn,
    hasLeft,
    hasSuccessor: () => hasLeft() && !isBlank(session.token) && session.msisdn !== msisdn,
  };
}

/** As long as a window holds the lock, it tells its payer itself. The browser takes the lock from one that has gone. */
function holdLock(name: string): () => void {
  let release = () => {};
  const isReleased = new Promise<void>((resolve) => {
    release = resolve;
  });
  // Without locks, as in old browsers, a second window may warn of a payment that the first still waits for.
  void navigator.locks?.request(name, () => isReleased);
  return release;
}

/** The customer's own line, and another one that the line's pages were opened for. None for what only the wallet pays. */
function linesOnTheWay(): string[] {
  const pages = pagesOnTheWay();
  // Straight from one of the dashboard's tabs, the server lets customers buy for the line too.
  const isRecapAlone = pages[2]?.page === '/RecapSubscriptionPage';
  if (!isRecapAlone && !pages.some(({ page }) => LINE_PAGES.includes(page))) return [];
  const named = pages.map(({ data }) => Object(Object(data).body).msisdn);
  return [...new Set([session.msisdn, ...named])].filter((line) => line && typeof line === 'string');
}

export const marksOfPayments = (): string[] =>
  Object.keys(localStorage).filter((key) => key.startsWith(PAYMENT_MARK));

/** This customer left the app, or signed out, before they had seen how a payment of theirs ended. */
export async function leftPayment(): Promise<Told | undefined> {
  // Earlier versions left the last payer's lines there, for whoever holds the phone.
  localStorage.removeItem('payment-on-line');
  const { held = [] } = (await navigator.locks?.query()) ?? {};
  const numbersOf = (mark: string) => localStorage.getItem(mark)?.split(' ') ?? [];
  // A guest has no number, and may have signed in since.
  const isOwn = ([payer = '']: string[]) => [session.msisdn, ''].includes(payer);
  const left = marksOfPayments().filter(
    (mark) => isOwn(numbersOf(mark)) && !held.some(({ name }) => name === mark),
  );
  if (!left.length) return;
  return () =>
    left.flatMap((mark) => {
      const [, ...lines] = numbersOf(mark);
      localStorage.removeItem(mark);
      return lines;
    });
}
