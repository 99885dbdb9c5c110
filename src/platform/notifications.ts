import { log } from '@/core/log';
import { isBlank } from '@/core/text';
import { navigateToDownloadedFile } from './files';

/** The name under which a notification carries its file: to the open app, or into the address of a new one. */
const FILE = 'file';

/** Opens the files of tapped notifications, and asks whether any may be shown. Once, at the dashboard. */
export async function initializeNotifications(): Promise<void> {
  navigator.serviceWorker?.addEventListener('message', ({ data }) => openTapped(data?.[FILE]));
  const address = new URL(location.href);
  if (address.searchParams.has(FILE)) {
    openTapped(address.searchParams.get(FILE));
    address.searchParams.delete(FILE);
    history.replaceState(history.state, '', address);
  }
  if (globalThis.Notification?.permission === 'default') await Notification.requestPermission();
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
