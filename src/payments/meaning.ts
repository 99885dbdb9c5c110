import { formattedPath } from '@/core/text';
import { type ActionResponseDTO, refusalIn } from '@/entities/actions';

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
