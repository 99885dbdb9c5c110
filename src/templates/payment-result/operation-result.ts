import { addActionRecentContacts } from '@/api/recent-contacts';
import { isGuest } from '@/app-state/access';
import { countUse } from '@/app-state/review';
import { formattedPath, isBlank } from '@/core/text';
import { trackEvent } from '@/core/track-event';
import type { ActionResponseDTO, ButtonPrimary } from '@/entities/actions';
import { openDestination, openPage } from '@/navigation/destinations';
import { navigateByName, popTo, popToRoot } from '@/navigation/navigate';
import { type RefreshSignal, refreshPage } from '@/navigation/refresh';
import { changeTabIndex, openTab } from '@/navigation/router/dashboard-tabs';
import { pagesOnTop } from '@/navigation/router/router';
import { routeAt } from '@/navigation/routes';
import { Signal } from '@/navigation/signals';

const DASHBOARD = '/DashboardPage';

const noted = new WeakSet<ActionResponseDTO>();

/** What every last page of an operation does when it opens, unless another one has shown the same answer before. */
export function noteResult(answer: ActionResponseDTO): void {
  if (noted.has(answer)) return;
  noted.add(answer);
  const { actionName, contacts = [], destination } = answer;
  if (!isBlank(actionName)) void addActionRecentContacts(actionName, contacts);
  if (destination?.track?.eventName) trackEvent(destination.track);
}

const TIME_TO_READ = 10_000;
const TIME_TO_LOOK_AGAIN = 3_000;

/** Invites to rate the operation, now and then, once the customer has had time to read how it ended. */
export function inviteToRate({ actionName = '' }: ActionResponseDTO): void {
  if (!countUse(actionName)) return;
  const [resultPage] = pagesOnTop();
  const invite = () => {
    const [page] = pagesOnTop();
    // Whoever has begun something else meanwhile is asked afterwards.
    if (page !== resultPage && page !== DASHBOARD) setTimeout(invite, TIME_TO_LOOK_AGAIN);
    else if (!isGuest()) openPage({ routeName: '/WriteReviewScrenPagePath', entityType: actionName });
  };
  setTimeout(invite, TIME_TO_READ);
}

interface Way {
  /** Closes the result alone. Without it the operation closes, down to the page that the button names. */
  close?: () => void;
  /** Where the button leads to another page, that opens over the app's first one. */
  opens?: boolean;
  /** The same, except that a page which shows an operation's answer is given this one, over the page that is open. */
  answer?: ActionResponseDTO;
  /** What the screen that the button names is told, where the button asks for that. */
  refreshes?: RefreshSignal;
}

/** What every button of a result does. */
export function leaveResult(
  { destination = {} }: ButtonPrimary = {},
  { close, opens, answer, refreshes }: Way = {},
): void {
  const { popUntilRoot, index, subIndex, screenName, refresh, tryAgain, track } = destination;
  const page = destination.routeName ? formattedPath(destination.routeName) : DASHBOARD;
  const leadsOn = (opens || answer) && page !== DASHBOARD && !popUntilRoot;
  const takesAnswer = leadsOn && answer && routeAt(page)?.accepts?.(answer)?.data === answer;

  if (takesAnswer) navigateByName(page, answer);
  else if (close) close();
  else if (opens && destination.routeName && page === DASHBOARD && !popUntilRoot)
    // A screen to be refreshed hears of it below, once, unless one of its own tabs is asked for.
    openPage({
      ...destination,
      index: index ?? 0,
      screenName: refresh && subIndex === undefined ? undefined : screenName,
    });
  else if (leadsOn || !popTo(page)) popToRoot();
  if (index !== undefined) (index && page === DASHBOARD && !close ? openTab : changeTabIndex)(index);
  if (leadsOn && !takesAnswer) openDestination(destination);
  else trackEvent(track);
  if (refreshes && screenName && (refresh || tryAgain)) refreshPage(screenName, refreshes);
}

/** From a result that went well, each button may have the page that it leads to show what has changed. */
export const leaveSuccess = (button?: ButtonPrimary): void =>
  leaveResult(button, { opens: true, refreshes: { refresh: true } });

/** For a retry: a claim is sent again at once, a payment only when the customer says so. */
export const retrySignal = ({ destination }: ButtonPrimary): RefreshSignal => ({
  tryAgain: destination?.screenName === Signal.addClaim,
});
