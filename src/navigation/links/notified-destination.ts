import { stringToMap } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { openDestination, openPage } from '../destinations';
import { isDashboardOpen, router } from '../router/router';

/** The destination in a notification's JSON text, which may be wrapped; nothing where it can't be read. */
export function destinationIn(json = ''): DestinationModel | undefined {
  const given = stringToMap(json);
  const destination = given && 'destinationModel' in given ? (given.destinationModel ?? {}) : given;
  return DestinationModel.safeParse(destination).data;
}

let waiting: DestinationModel | undefined;

/** Goes where a tapped notification leads, given as JSON text, as soon as the dashboard is there to come back to. */
export function openNotifiedDestination(json: string): void {
  waiting = destinationIn(json);
  followWaiting();
}

function followWaiting(): void {
  if (!waiting || !isDashboardOpen()) return;
  const destination = waiting;
  waiting = undefined;
  const { index } = destination;
  if (index === undefined) openDestination(destination);
  else openPage({ routeName: '/DashboardPage', index });
}

router.addListener('state', followWaiting);
