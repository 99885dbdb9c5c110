import { formattedPath, isBlank } from '@/core/text';
import { type ActionResponseDTO, refusalIn } from '@/entities/actions';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';

export const SUCCESS_PAGE = '/SubscriptionSuccessPage';
const SUCCESS_PAGES = [SUCCESS_PAGE, '/TcmppPaymentSuccessPagePath'];
export const FAILED_PAGE = '/SubscriptionFailedPage';
const FAILED_PAGES = [FAILED_PAGE, '/TcmppPaymentFailedPagePath'];
const WEB_PAGE = '/InAppWebViewPage';

/**
 * What the server's answer to a payment, or to another action, means. "elsewhere": what was asked for is still to come, on
 * a web page. "unknown": the answer doesn't tell, though its words may.
 */
export type Meaning = 'done' | 'refused' | 'elsewhere' | 'unknown';

/** The page that an answer leads to; an empty text where there is none. */
export const pageOf = ({ destination }: ActionResponseDTO): string =>
  destination?.routeName ? formattedPath(destination.routeName) : '';

export function meaningOf(answer: ActionResponseDTO): Meaning {
  const { subscriptionStatus: status, screenData } = answer;
  const page = pageOf(answer);
  if (page === WEB_PAGE) return 'elsewhere';
  if (status === 'BLOCKED' || FAILED_PAGES.includes(page)) return 'refused';
  if (status || SUCCESS_PAGES.includes(page)) return 'done';
  // Words that are meant for a refusal alone.
  return !page && !screenData && refusalIn(answer) ? 'refused' : 'unknown';
}

/** The customer pays on the page; `paymentStatus` is part of the address that it ends at. */
export const isWebPayment = ({ paymentStatus, body }: ArgumentsDataScreen): boolean =>
  !isBlank(paymentStatus) && body?.screenData !== undefined;

/** Money has moved, or may have. Where the customer has yet to pay on a web page, that page tells it when it ends. */
export function mayBePaid(answer: ActionResponseDTO): boolean {
  const meaning = meaningOf(answer);
  return meaning === 'elsewhere' ? !isWebPayment(answer.destination ?? {}) : meaning !== 'refused';
}
