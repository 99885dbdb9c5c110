import { log } from '@/core/log';
import { isBlank } from '@/core/text';
import { navigateToDownloadedFile } from './files';

/** What the service worker tells the app, or writes into its address, when a notification is tapped. */
const TAPPED_FILE = 'file';

/** Opens the file of a tapped notification, then asks whether notifications may be shown. Once, at the dashboard. */
export async function initializeNotifications(): Promise<void> {
  navigator.serviceWorker?.addEventListener('message', ({ data }) => openTapped(data?.[TAPPED_FILE]));
  const address = new URL(location.href);
  openTapped(address.searchParams.get(TAPPED_FILE));
  address.searchParams.delete(TAPPED_FILE);
  history.replaceState(history.state, '', address);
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
      data: { [TAPPED_FILE]: payload },
    });
    return true;
  } catch (error) {
    log.error('notifyFileDownload', error);
    return false;
  }
}
