import { markAsRead } from '@/api/push-inbox';
import { formattedPath } from '@/core/text';
import { stringToMap } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import type { Tapped } from '@/platform/tapped-notifications';
import { openDestination } from '../destinations';
import { navigate } from '../navigate';
import { openTab } from '../router/dashboard-tabs';
import { closeTopPage, isDashboardOpen, pagesOnTop, router } from '../router/router';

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

let waiting: Tapped | undefined;

/**
 * Goes where a tapped notification leads, and marks it read in the inbox: as soon as the dashboard is there to come
 * back to, and with it the session.
 */
export function openNotified(tapped: Tapped): void {
  waiting = tapped;
  followWaiting();
}

function followWaiting(): void {
  if (!waiting || !isDashboardOpen()) return;
  const { file, identifier, destinationModel } = waiting;
  waiting = undefined;
  if (file) navigate('/DownloadedFilePage', file);
  if (identifier) void markAsRead(identifier);
  const destination = destinationIn(destinationModel);
  if (!destination) return;
  const tab = tabOf(destination);
  // An inbox that is open already doesn't have the message yet: a new one takes its place.
  if (formattedPath(destination.routeName ?? '') === INBOX && pagesOnTop().at(-1) === INBOX) closeTopPage();
  if (tab === undefined) openDestination(destination);
  else openTab(tab);
}

router.addListener('state', followWaiting);
