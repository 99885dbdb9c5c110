import { verifyOTT, verifyWallet } from '@/api/access';
import { getDestinationFromDeepLink } from '@/api/deeplinks';
import { messageOf } from '@/api/error-messages';
import { session } from '@/api/session';
import type { Outcome } from '@/core/failures';
import { isBlank } from '@/core/text';
import { messenger } from '@/design/messenger';
import type { JsonMap } from '@/entities/codecs';
import type { AccessMode, AccessTo } from '@/entities/destination';
import { afterSecretCode, openDestination, openPage } from './destinations';
import { navigate } from './navigate';
import { linkedPageOf } from './page-links';
import { refreshPage } from './refresh';
import { isDashboardOpen, openPages, popToRoot, push, router } from './router';
import { scannedLinkOf } from './scanned-links';
import { openScannedText } from './scanned-text';

/** A link that waits for the dashboard, and for sign-in. It survives a reload, as the phone may end the app meanwhile. */
const WAITING = 'link';
/** Carries a one-time code: it is kept nowhere else. */
let signInLink: string | undefined;
/** The waiting link has asked a guest to sign in. */
let needsCustomer = false;

const isGuest = () => isBlank(session.msisdn);

/** A link is waiting: the app then starts with the dashboard, for guests too. */
export const hasPendingLink = (): boolean => sessionStorage.getItem(WAITING) !== null;

/** Follows the link that the app was opened with, and every later one. Called once, at start. */
export function watchLinks(): void {
  const opened = location.href;
  // The address of a tapped notification's file is no link.
  if (location.pathname !== '/' || (location.search && !queryOf(opened).has('file'))) {
    history.replaceState(history.state, '', '/');
    receiveLink(opened);
  }
  router.addListener('state', followWaiting);

  const { launchQueue } = window as { launchQueue?: LaunchQueue };
  launchQueue?.setConsumer(({ targetURL }) => {
    if (targetURL && targetURL !== opened) receiveLink(targetURL);
  });
}

/** How the installed app hears of links that are tapped while it is open. */
interface LaunchQueue {
  setConsumer(consumer: (launch: { targetURL?: string }) => void): void;
}

function receiveLink(link: string): void {
  if (isBlank(session.token) && link.includes('auth')) signInLink = link;
  else {
    needsCustomer = false;
    sessionStorage.setItem(WAITING, link);
  }
  followWaiting();
}

function followWaiting(): void {
  const page = openPages().at(-1);
  if (signInLink && page && page !== '/Splash') {
    const data = { phone: '', otpFromLink: signInLink };
    signInLink = undefined;
    if (page === '/verifyCodeOTPPage') refreshPage(page, { body: data });
    else push({ page: '/verifyCodeOTPPage', data });
  }
  const link = sessionStorage.getItem(WAITING);
  if (link === null || !isDashboardOpen() || (needsCustomer && isGuest())) return;
  sessionStorage.removeItem(WAITING);
  follow(link);
}

const queryOf = (link: string) => new URLSearchParams(/\?([^#]*)/.exec(link)?.[1]);

async function follow(link: string): Promise<void> {
  const query = queryOf(link);
  if (query.has('routeName')) return followPageLink(link, query);
  if (scannedLinkOf(link)) {
    if (await hasAccess('WALLET', link)) {
      popToRoot();
      openScannedText(link);
    }
    return;
  }
  const [id, ...others] = query.values();
  if (id && !others.length && /^[\w-]+$/.test(id)) await followShortLink(link, id);
}

async function followPageLink(link: string, query: URLSearchParams): Promise<void> {
  const linked = linkedPageOf(query, session.msisdn);
  if (!linked) return;
  if (isGuest() && linked.guests !== undefined) return askToSignIn(linked.guests, link);
  if (linked.needs && !(await hasAccess(linked.needs, link))) return;
  popToRoot();
  openPage(linked.page);
}

/** Opens what a link inside the app names, over the page that it stands on. */
export function openPageLink(link: string): void {
  const linked = linkedPageOf(queryOf(link), session.msisdn);
  if (linked && isGuest() && linked.guests !== undefined) askToSignIn(linked.guests);
  else if (linked) openPage(linked.page);
}

/** The server knows where a short link leads. */
async function followShortLink(link: string, id: string): Promise<void> {
  const answer = await messenger.whileLoading(getDestinationFromDeepLink(id));
  if (answer.isErr()) return messenger.showErrorSnackbar(messageOf(answer.error));
  const { tag, jsonData } = answer.value;
  const destination = jsonData?.destinationModel;
  if (!destination) return;

  const access = tag === 'BRIVON_MONEY' ? 'WALLET' : tag === 'MYLINE' ? 'LINE' : undefined;
  if (access && !(await hasAccess(access, link))) return;
  const body = { ...destination.body };
  if ('msisdn' in body && 'otherMsisdn' in body) body.msisdn = body.otherMsisdn = session.msisdn;
  const open = (secretCode: JsonMap) => {
    popToRoot();
    openDestination({ ...destination, body: { ...body, ...secretCode } });
  };
  if (access === 'WALLET') afterSecretCode(destination, open);
  else open({});
}

const explain = (rule: Partial<AccessMode>) => navigate('/AccessModeBottomSheetPagePath', rule);

/** After signing in, the customer still gets to what the link leads to. */
function askToSignIn(accessTo: AccessTo, link?: string): void {
  if (link) {
    needsCustomer = true;
    sessionStorage.setItem(WAITING, link);
  }
  explain({ mode: 'GUEST', accessTo });
}

/** Whether the customer may use the wallet or the line. When not, a sheet says why. */
async function hasAccess(accessTo: 'WALLET' | 'LINE', link: string): Promise<boolean> {
  if (isGuest()) {
    askToSignIn(accessTo, link);
    return false;
  }
  const refusal = await messenger.whileLoading(accessTo === 'WALLET' ? walletRefusal() : lineRefusal());
  if (refusal.isErr()) messenger.showErrorSnackbar(messageOf(refusal.error));
  else if (refusal.value) explain({ ...refusal.value, accessTo });
  return refusal.isOk() && !refusal.value;
}

type Refusal = Partial<AccessMode> | undefined;

const walletRefusal = async (): Promise<Outcome<Refusal>> =>
  (await verifyWallet()).map(({ verify, blocked, enableSelfSubscription }) => {
    if (!verify) return { mode: 'HAS_NO_WALLET', enableSelfSubscription };
    return blocked ? { mode: 'BLOCKED' } : undefined;
  });

const lineRefusal = async (): Promise<Outcome<Refusal>> =>
  (await verifyOTT()).map(({ verify }) => (verify === false ? undefined : { mode: 'OTT' }));
