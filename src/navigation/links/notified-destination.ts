import { markAsRead } from '@/api/push-inbox';
import { stringToMap } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { openDestination, openPage } from '../destinations';
import { closeTopPage, isDashboardOpen, openPages, router } from '../router/router';

const INBOX = '/NotificationPath';

/** The destination in a notification's JSON text, which may be wrapped; nothing where it can't be read. */
export function destinationIn(json = ''): DestinationModel | undefined {
  const given = stringToMap(json);
  const destination = given && 'destinationModel' in given ? (given.destinationModel ?? {}) : given;
  return DestinationModel.safeParse(destination).data;
}

let waiting: { destination?: DestinationModel; identifier?: string } | undefined;

/**
 * Goes where a tapped notification leads, given as JSON text, and marks it read in the inbox: as soon as the dashboard
 * is there to come back to, and with it the session.
 */
export function openNotifiedDestination(json?: string, identifier?: string): void {
  waiting = { destination: destinationIn(json), identifier };
  followWaiting();
}

function followWaiting(): void {
  if (!waiting || !isDashboardOpen()) return;
  const { destination, identifier } = waiting;
  waiting = undefined;
  if (identifier) void markAsRead(identifier);
  if (!destination) return;
  const { index, routeName } = destination;
  // An inbox that is open already doesn't have the message yet: a new one takes its place.
  if (routeName === INBOX && openPages().at(-1) === INBOX) closeTopPage();
  if (index === undefined) openDestination(destination);
  else openPage({ routeName: '/DashboardPage', index });
}

router.addListener('state', followWaiting);
