import { remember, session, type Tap } from '@/api/session';
import { isGuest } from '@/app-state/access';
import { navigate } from '../navigate';
import { refreshPage } from '../refresh';
import { isDashboardOpen, pagesOnTop, router } from '../router/router';

/** A guest's link that waits for the dashboard, and for sign-in: also through a reload, as the phone may end the app. */
const WAITING = 'link';
/** Carries a one-time code: it is kept nowhere else. */
let signInLink: string | undefined;
/** The waiting link has asked a guest to sign in. */
let needsCustomer = false;

/** A link is waiting: the app then starts with the dashboard, for guests too. */
export const hasPendingLink = (): boolean => sessionStorage.getItem(WAITING) !== null;

/** The link of a text message is about to sign the customer in. */
export const hasSignInLink = (): boolean => signInLink !== undefined;

/** How the installed app hears of links that are tapped while it is open. */
interface LaunchQueue {
  setConsumer(consumer: (launch: { targetURL?: string }) => void): void;
}

/** Follows the link that the app was opened with, and every later one. Called once, at start. */
export function watchLinks(): void {
  let opened: string | undefined = location.href;
  history.replaceState(history.state, '', '/');
  receiveLink(opened);
  router.addListener('state', followWaiting);

  const { launchQueue } = window as { launchQueue?: LaunchQueue };
  launchQueue?.setConsumer(({ targetURL }) => {
    // The queue begins with the link that opened the app.
    if (targetURL && targetURL !== opened) receiveLink(targetURL);
    opened = undefined;
  });
}

const TRACKING =
  /^((utm|gad)_.*|\w+c[cl]k?id|[gw]braid|igsh(id)?|mibextid|mc_[ce]id|li_fat_id|_hs(enc|mi)|srsltid|gclsrc|_g[al])$/i;

/** A parameter that social networks, search engines and newsletters add to every address that they lead to. */
export const isTracking = (name: string) => TRACKING.test(name);

/** Follows a link as soon as it can be. */
export function receiveLink(address: string): void {
  const url = new URL(address);
  // The app's icon opens its bare address, also for a customer who comes back from reading a text message.
  if (url.pathname === '/' && [...url.searchParams.keys()].every(isTracking)) return;

  const link = url.href;
  if (isGuest() && url.pathname.includes('auth')) signInLink = link;
  else if (isGuest()) {
    needsCustomer = false;
    if (session.waitingTap) void remember({ waitingTap: undefined });
    sessionStorage.setItem(WAITING, link);
  } else waitForCustomer({ link });
  followWaiting();
}

/** Keeps what was tapped for the customer, or for the one whose session has just ended. */
export const waitForCustomer = (tap: Tap, hasEndedSession?: boolean): void =>
  void remember({
    waitingTap: { ...tap, hasEndedSession, since: Date.now(), of: session.msisdn || session.authMsisdn },
  });

/** Follows the link once more when the guest has signed in. */
export function keepForCustomer(link: string): void {
  needsCustomer = true;
  sessionStorage.setItem(WAITING, link);
}

async function followWaiting(): Promise<void> {
  const page = pagesOnTop().at(-1);
  if (signInLink && page && page !== '/Splash') {
    const data = { phone: '', otpFromLink: signInLink };
    signInLink = undefined;
    if (page === '/verifyCodeOTPPage') refreshPage(page, { body: data });
    else navigate('/verifyCodeOTPPage', data);
  }
  if (session.waitingTap && isDashboardOpen() && !isGuest()) {
    import('./notified-destination').then(
      ({ followTap }) => followTap(),
      // It would lead away from what the customer does by the time that it can be had.
      () => remember({ waitingTap: undefined }),
    );
  }
  const link = sessionStorage.getItem(WAITING);
  if (link === null || !isDashboardOpen() || (needsCustomer && isGuest())) return;
  sessionStorage.removeItem(WAITING);
  const { followLink } = await import('./follow-link');
  await followLink(link);
}
