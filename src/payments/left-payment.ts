import { pagesOnTheWay } from '@/navigation/router/router';

/** Outlives the window, which customers close when a payment seems to hang. It says nothing of the payment. */
const MARK = 'payment';
const ON_LINE = 'payment-on-line';
const LINE_PAGES = [
  '/MyLinePage',
  '/ByPassMainPage',
  '/DataPackageMainPage',
  '/TopUpMainPage',
  '/MoneyTransfertPagePath',
  '/SosPagePath',
];
const thisLife = () => String(performance.timeOrigin);

const untold = new Set<symbol>();

/** To be called when the customer knows what became of a payment, or that nobody knows yet. */
export type Told = () => void;

function untilTold(): Told {
  const payment = Symbol();
  untold.add(payment);
  return () => {
    untold.delete(payment);
    if (!untold.size) localStorage.removeItem(MARK);
  };
}

/** From here until it is told, whoever leaves the app hears at its next start that the payment may have gone through. */
export function paymentSent(): Told {
  localStorage.setItem(MARK, thisLife());
  if (pagesOnTheWay().some((page) => LINE_PAGES.includes(page))) localStorage.setItem(ON_LINE, 'true');
  else localStorage.removeItem(ON_LINE);
  return untilTold();
}

/** The last payment began on the line's pages. Only the server knows whether it took the line's credit or money. */
export const mayBeOnLine = (): boolean => localStorage.getItem(ON_LINE) !== null;

/** The app was reloaded, closed or ended by the phone before the customer had seen how a payment ended. */
export function leftPayment(): Told | undefined {
  const life = localStorage.getItem(MARK);
  return life !== null && life !== thisLife() ? untilTold() : undefined;
}
