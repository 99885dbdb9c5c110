import { trackEvent } from '@/core/track-event';
import type { JsonMap } from '@/entities/codecs';
import { gateMoneyAction, openDestination } from '@/navigation/destinations';
import type { OrgConfirmPaymentEntity } from './confirm-record';
import { noteConfirmation } from './confirmations';
import { openBehindCode } from './open-behind-code';
import { isPaying, type Payment, pay, waitForPayment } from './payment';
import { loadResultPages } from './show-result';

type Step = Pick<OrgConfirmPaymentEntity, 'action' | 'destinationModel' | 'goToDestination'>;

interface Choices extends Pick<Payment, 'always' | 'onTwinRefused' | 'onSpent' | 'done'> {
  /** What the request carries of the keypad's answer, where that isn't all of it. */
  pickCode?: (secretCode: JsonMap) => JsonMap;
  /** The operator counts the tap, and then the secret code: the event is told with each. */
  countsCode?: boolean;
}

/**
 * What a tap on "Confirm" does: asks for the access and the secret code that the operation needs, then pays, or
 * leads on where the server has put the payment on a page of its own.
 */
export function confirmPayment(
  { action, destinationModel: destination, goToDestination }: Step,
  { pickCode = (secretCode) => secretCode, countsCode, ...choices }: Choices = {},
): void {
  if (!destination) return;
  const payment = goToDestination ? undefined : action;
  if (payment) noteConfirmation(payment);
  // Before any code is asked for: the payment under way could end while that is typed, and leave the way free.
  if (payment && isPaying()) {
    void waitForPayment(payment);
    return;
  }
  // While the code is typed.
  if (payment && navigator.onLine) void loadResultPages();
  if (payment && destination.otpValidation) {
    openDestination(destination, {
      routeName: '/VerifySecretCodePagePath',
      action: payment,
      always: choices.always,
    });
    return;
  }
  trackEvent(destination.track);
  const countCode = (secretCode: JsonMap) =>
    countsCode && Object.keys(secretCode).length > 0 && trackEvent(destination.track);
  if (!payment) {
    openBehindCode(destination, (body, secretCode) => {
      countCode(secretCode);
      return { ...body, ...secretCode };
    });
    return;
  }
  let isConfirmed = false;
  gateMoneyAction(destination, (secretCode) => {
    // One tap is one confirmation, however often the pages in between report.
    if (isConfirmed) return;
    isConfirmed = true;
    countCode(secretCode);
    void pay({
      ...choices,
      of: payment,
      path: payment.path,
      body: { ...payment.body, ...pickCode(secretCode) },
    });
  });
}
