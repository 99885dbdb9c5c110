import { onCustomerChanged, session } from '@/api/session';
import { isBlank } from '@/core/text';
import { pagesOnTheWay } from './open-pages';

/**
 * Begins the name of each payment's own mark, which holds the payer's number and nothing of the payment. It outlives the
 * window, which customers close when a payment seems to hang.
 */
const MARK = 'payment ';
const ON_LINE = 'payment-on-line';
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

/** To be called when the customer knows what became of a payment, or that nobody knows yet. */
export type Told = () => void;

/** From here until it is told, whoever leaves the app hears at their next start that the payment may have gone through. */
export function paymentSent(): Told {
  const mark = MARK + crypto.randomUUID();
  localStorage.setItem(mark, session.msisdn);
  localStorage.setItem(ON_LINE, linesOnTheWay().join(' '));
  const release = holdLock(mark);
  const stopListening = onCustomerChanged(release);
  return () => {
    stopListening();
    localStorage.removeItem(mark);
    release();
  };
}

/** Whose payments are told here, until their session ends: then the phone may be another's. A guest has none. */
export interface Payer {
  msisdn: string;
  hasLeft: () => boolean;
}

export function payerOfNow(): Payer {
  const { token, msisdn } = session;
  return { msisdn, hasLeft: () => !isBlank(token) && session.token !== token };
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

/** The lines that the last payment may stand with. Only the server knows whether it took their credit or money. */
export const linesOfPayment = (): string[] => localStorage.getItem(ON_LINE)?.split(' ').filter(Boolean) ?? [];

export const marksOfPayments = (): string[] =>
  Object.keys(localStorage).filter((key) => key.startsWith(MARK));

/** This customer left the app, or signed out, before they had seen how a payment of theirs ended. */
export async function leftPayment(): Promise<Told | undefined> {
  const { held = [] } = (await navigator.locks?.query()) ?? {};
  // A guest has no number, and may have signed in since.
  const isOwn = (mark: string) => [session.msisdn, ''].includes(localStorage.getItem(mark) ?? '');
  const left = marksOfPayments().filter((mark) => isOwn(mark) && !held.some(({ name }) => name === mark));
  if (!left.length) return;
  return () => {
    for (const mark of left) localStorage.removeItem(mark);
  };
}
