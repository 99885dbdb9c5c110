import { setCustomScreensBody } from '@/api/custom-screens-body';
import { addActionRecentContacts } from '@/api/recent-contacts';
import { isGuest } from '@/app-state/access';
import { countUse } from '@/app-state/review';
import { formattedPath, isBlank } from '@/core/text';
import { trackEvent } from '@/core/track-event';
import type { ActionResponseDTO, ButtonPrimary } from '@/entities/actions';
import { openDestination, openPage } from '@/navigation/destinations';
import { navigateByName, popTo, popToRoot } from '@/navigation/navigate';
import { refreshPage } from '@/navigation/refresh';
import { changeTabIndex } from '@/navigation/router/dashboard-tabs';
import { openPages } from '@/navigation/router/router';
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

/** Has the open pages show what a successful operation has changed. */
export async function showChanges({ screenData }: ActionResponseDTO): Promise<void> {
  const { lastPassRequest, buttonSecondary } = screenData ?? {};
  if (lastPassRequest) await setCustomScreensBody({ screenNames: [], body: {}, ...lastPassRequest });
  if (buttonSecondary?.destination?.refreshMyLine) refreshPage(Signal.lineData);
  if (buttonSecondary?.destination?.refreshMyWallet) refreshPage(Signal.walletData);
}

const TIME_TO_READ = 10_000;
const TIME_TO_LOOK_AGAIN = 3_000;

/** Invites to rate the operation, now and then, once the customer has had time to read how it ended. */
export function inviteToRate({ actionName = '' }: ActionResponseDTO): void {
  if (!countUse(actionName)) return;
  const [resultPage] = openPages();
  const invite = () => {
    const [page] = openPages();
    // Whoever has begun something else meanwhile is asked afterwards.
    if (page !== resultPage && page !== DASHBOARD) setTimeout(invite, TIME_TO_LOOK_AGAIN);
    else if (!isGuest()) openPage({ routeName: '/WriteReviewScrenPagePath', entityType: actionName });
  };
  setTimeout(invite, TIME_TO_READ);
}

/** Leads back to the open page that the button names, else to the app's first one. */
export function returnTo({ destination = {} }: ButtonPrimary = {}): void {
  const { routeName, index, refresh, screenName } = destination;
  if (!routeName || !popTo(formattedPath(routeName))) popToRoot();
  trackEvent(destination.track);
  if (index !== undefined) changeTabIndex(index);
  if (refresh && screenName) refreshPage(screenName, { refresh });
}

/** Leaves the operation behind: a page that the button leads to opens over the app's first one. */
export function leaveFor(button: ButtonPrimary = {}): void {
  const { destination } = button;
  const leadsOn = destination?.routeName && formattedPath(destination.routeName) !== DASHBOARD;
  if (leadsOn && !destination.popUntilRoot) {
    popToRoot();
    const { index, refresh, screenName } = destination;
    if (index !== undefined) changeTabIndex(index);
    openDestination(destination);
    if (refresh && screenName) refreshPage(screenName, { refresh });
  } else {
    returnTo(button);
  }
}

/** The same, except that a page which shows an operation's answer is given this one, over the page that is open. */
export function leadOn(answer: ActionResponseDTO, button: ButtonPrimary = {}): void {
  const { routeName = '', popUntilRoot, index, track } = button.destination ?? {};
  const takesAnswer = routeAt(formattedPath(routeName))?.accepts?.(answer)?.data === answer;
  if (popUntilRoot || !takesAnswer) {
    leaveFor(button);
    return;
  }
  navigateByName(routeName, answer);
  if (index !== undefined) changeTabIndex(index);
  trackEvent(track);
}

/** Back to where the operation was confirmed. A claim is sent again at once, a payment only when the customer says so. */
export function letTryAgain({ destination }: ButtonPrimary, closeResult: () => void): void {
  if (destination?.routeName) {
    returnTo({ destination: { ...destination, refresh: false } });
  } else {
    closeResult();
    trackEvent(destination?.track);
  }
  const screenName = destination?.screenName;
  if (screenName) refreshPage(screenName, { tryAgain: screenName === Signal.addClaim });
}
