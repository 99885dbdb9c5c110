import { markAsRead } from '@/api/push-inbox';
import { formattedPath } from '@/core/text';
import { messenger } from '@/design/feedback/messenger';
import { stringToMap } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { S } from '@/l10n/texts';
import type { Tapped } from '@/platform/tapped-notifications';
import { openDestination, openPage } from '../destinations';
import { navigate } from '../navigate';
import { closeTopPage, isDashboardOpen, pagesOnTop, router } from '../router/router';

const INBOX = '/NotificationPath';

/** The destination in a notification's JSON text, which may be wrapped; nothing where it can't be read. */
export function destinationIn(json = ''): DestinationModel | undefined {
  const given = stringToMap(json);
  const destination = given && 'destinationModel' in given ? (given.destinationModel ?? {}) : given;
  return DestinationModel.safeParse(destination).data;
}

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
  const { index, routeName } = destination;
  // An inbox that is open already doesn't have the message yet: a new one takes its place.
  if (formattedPath(routeName ?? '') === INBOX && pagesOnTop().at(-1) === INBOX) closeTopPage();
  if (index === undefined) openDestination(destination);
  else void openTab(index);
}

const TYPED =
  '[data-layer] ~ [data-layer] :is(textarea, input:not([type=checkbox], [type=radio], [type=hidden], [aria-hidden=true]))';

/** The tabs lie below all other pages, which close: whoever is writing on one is asked first. */
async function openTab(index: number): Promise<void> {
  const fields = [...document.querySelectorAll<HTMLInputElement | HTMLTextAreaElement>(TYPED)];
  const leaves =
    !fields.some(({ value }) => value) ||
    (await messenger.showDialog<boolean>({
      title: S.title_leave_page,
      description: S.label_typed_is_lost,
      positiveButtonText: S.label_continue,
      positiveCallback: (close) => close(true),
      negativeButtonText: S.label_cancel,
    }));
  if (leaves) openPage({ routeName: '/DashboardPage', index });
}

router.addListener('state', followWaiting);
