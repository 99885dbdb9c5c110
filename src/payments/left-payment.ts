/** Outlives the window, which customers close when a payment seems to hang. It says nothing of the payment. */
const MARK = 'payment';
const thisLife = () => String(performance.timeOrigin);

/** From here on, whoever leaves the app hears at its next start that the payment may have gone through. */
export const paymentSent = (): void => localStorage.setItem(MARK, thisLife());
/** The customer knows what became of it, or that nobody knows yet. */
export const paymentTold = (): void => localStorage.removeItem(MARK);

/** The app was reloaded, closed or ended by the phone before the customer had seen how a payment ended. */
export function wasPaymentLeft(): boolean {
  const life = localStorage.getItem(MARK);
  return life !== null && life !== thisLife();
}
