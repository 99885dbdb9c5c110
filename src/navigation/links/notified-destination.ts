import { markAsRead } from '@/api/push-inbox';
import { remember, session, type Tap } from '@/api/session';
import { isGuest } from '@/app-state/access';
import { localStore } from '@/core/local-store';
import { formattedPath } from '@/core/text';
import { stringToMap } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import type { Tapped } from '@/platform/tapped-notifications';
import { openDestination } from '../destinations';
import { navigate } from '../navigate';
import { showTabInside } from '../refresh';
import { openTab } from '../router/dashboard-tabs';
import { closeTopPage, isDashboardOpen, pagesOnTop, router } from '../router/router';
import { followLink } from './follow-link';
import { hold } from './held';
import { waitForCustomer } from './links';

const INBOX = '/NotificationPath';

/** The destination in a notification's JSON text, which may be wrapped; nothing where it can't be read. */
export function destinationIn(json = ''): DestinationModel | undefined {
  const given = stringToMap(json);
  const destination = given && 'destinationModel' in given ? (given.destinationModel ?? {}) : given;
  return DestinationModel.safeParse(destination).data;
}

/** The dashboard's tab that a message leads to, if any: home where it names none. */
export const tabOf = ({ index, routeName = '' }: DestinationModel): number | undefined =>
  index ?? (formattedPath(routeName) === '/DashboardPage' ? 0 : undefined);

/** The key of the kept document whose note was tapped. */
let waitingFile: string | undefined;

/**
 * Goes where a tapped notification leads, and marks it read in the inbox: as soon as the dashboard is there to come
 * back to, and with it the session.
 */
export async function openNotified({ file, ...message }: Tapped): Promise<void> {
  // The tap may have started the app, which learns only now whose it is.
  await localStore.load();
  if (file) waitingFile = file;
  else waitForCustomer(message);
  followTap();
}

const DAY = 24 * 60 * 60_000;
/** Whoever signs in this soon has tapped the link, whoever had the phone before. */
const SOON = 10 * 60_000;

/** Goes where the customer's last tap leads, as soon as the dashboard is there to come back to. */
export function followTap(): void {
  if (!isDashboardOpen()) return;
  if (waitingFile) navigate('/DownloadedFilePage', waitingFile);
  waitingFile = undefined;
  const { waitingTap, msisdn } = session;
  if (!waitingTap || isGuest()) return;
  void remember({ waitingTap: undefined });
  const { of, since, hasEndedSession, ...tap } = waitingTap;
  const isOwn = of === msisdn;
  if (Date.now() - since > (isOwn ? DAY : SOON)) return;
  // A page that ends each session would let nobody in any more.
  const isHeld = !hasEndedSession;
  if (tap.link) void followLink(tap.link, { isHeld });
  else if (isOwn) void hold(isHeld ? tap : undefined, () => openMessage(tap));
}

function openMessage({ identifier, destinationModel, isRead }: Tap): boolean {
  if (identifier) void markAsRead(identifier);
  const destination = destinationIn(destinationModel);
  if (!destination) return false;
  const tab = tabOf(destination);
  const isInbox = formattedPath(destination.routeName ?? '') === INBOX;
  // An inbox that is open already doesn't have the message yet: a new one takes its place.
  if (isInbox && pagesOnTop().at(-1) === INBOX) closeTopPage();
  // What such a message speaks of is on the inbox's other tab.
  if (isInbox && isRead && tab === undefined) showTabInside(INBOX, 1);
  if (tab === undefined) openDestination(destination);
  else openTab(tab);
  return true;
}

router.addListener('state', followTap);
