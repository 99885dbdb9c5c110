import { log } from '@/core/log';
import { isBlank } from '@/core/text';
import { navigateToDownloadedFile } from './files';

/** The name under which a notification carries its file: to the open app, or into the address of a new one. */
const FILE = 'file';

/** Opens the files of tapped notifications. Called once, at start. */
export function openTappedNotifications(): void {
  navigator.serviceWorker?.addEventListener('message', ({ data }) => openTapped(data?.[FILE]));
  const address = new URL(location.href);
  if (address.searchParams.has(FILE)) {
    openTapped(address.searchParams.get(FILE));
    address.searchParams.delete(FILE);
    history.replaceState(history.state, '', address);
  }
}

const request = () => void Notification.requestPermission();

/** Asks whether notifications may be shown, at the customer's next tap: before it, phones refuse by themselves. */
export function askForNotifications(): void {
  if (globalThis.Notification?.permission === 'default') addEventListener('click', request, { once: true });
}

function openTapped(fileName: unknown): void {
  if (typeof fileName === 'string' && !isBlank(fileName)) navigateToDownloadedFile(fileName);
}

interface FileNotification {
  title: string;
  body: string;
  /** The name of the kept file that a tap opens. */
  payload: string;
}

/**
 * Announces a finished download, in place of the one before. False when the phone shows none: tell the customer
 * in the app instead.
 */
export async function notifyFileDownload({ title, body, payload }: FileNotification): Promise<boolean> {
  if (globalThis.Notification?.permission !== 'granted') return false;
  const worker = await navigator.serviceWorker?.getRegistration();
  if (!worker) return false;
  try {
    await worker.showNotification(title, {
      body,
      tag: 'local_push_notification',
      data: { [FILE]: payload },
    });
    return true;
  } catch (error) {
    log.error('notifyFileDownload', error);
    return false;
  }
}
