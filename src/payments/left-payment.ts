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

let sent = 0;

/** From here on, whoever leaves the app hears at its next start that the payment may have gone through. */
export function paymentSent(): void {
  sent += 1;
  localStorage.setItem(MARK, thisLife());
  if (pagesOnTheWay().some((page) => LINE_PAGES.includes(page))) localStorage.setItem(ON_LINE, 'true');
  else localStorage.removeItem(ON_LINE);
}

/** The last payment began on the line's pages. Only the server knows whether it took the line's credit or money. */
export const mayBeOnLine = (): boolean => localStorage.getItem(ON_LINE) !== null;

/** The customer knows what became of it, or that nobody knows yet. */
export const paymentTold = (): void => localStorage.removeItem(MARK);

/** The same for a result that may come on screen only when the next payment is under way: that one's mark stays. */
export function toldLater(): () => void {
  const payment = sent;
  return () => {
    if (payment === sent) paymentTold();
  };
}

/** The app was reloaded, closed or ended by the phone before the customer had seen how a payment ended. */
export function wasPaymentLeft(): boolean {
  const life = localStorage.getItem(MARK);
  return life !== null && life !== thisLife();
}
