import { performAction } from '@/api/actions';
import { isBlank } from '@/core/text';
import { messenger } from '@/design/feedback/messenger';
import { ScreenData } from '@/entities/actions';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { navigate } from '@/navigation/navigate';
import { showNewBalances, tellUnknown } from '@/payments/payment';

/** The customer pays on the page; `paymentStatus` is part of the address that it ends at. */
export const isWebPayment = ({ paymentStatus, body }: ArgumentsDataScreen) =>
  !isBlank(paymentStatus) && body?.screenData !== undefined;

/** A page in a frame keeps its address to itself, unless it tells: the last one of a payment sends it to the app. */
export const saysPaid = ({ paymentStatus = '' }: ArgumentsDataScreen, message: unknown) =>
  typeof message === 'string' && message.includes(paymentStatus);

/**
 * Asks the server what became of the payment when its page is left: whatever that page says, only the server knows.
 * True when the customer has paid.
 */
export async function settleWebPayment(page: ArgumentsDataScreen, hasReturned: boolean): Promise<boolean> {
  const { pathPaymentStatus: path, requestPaymentStatus: body } = page;
  const answer =
    isBlank(path) || !body ? undefined : await messenger.whileLoading(performAction({ path, body }));
  const status = answer?.isOk() ? answer.value.subscriptionStatus : undefined;
  const isPaid = status === 'SUCCESS' || status === 'CONFIRMED';
  if (isPaid) {
    showNewBalances();
    navigate('/SubscriptionSuccessPage', { screenData: ScreenData.safeParse(page.body?.screenData).data });
  } else if (status === 'BLOCKED') {
    messenger.showErrorSnackbar();
  } else if (hasReturned || answer?.isErr()) {
    void tellUnknown();
  }
  return isPaid;
}
