import { log } from '@/core/log';

/** What a notification opens when it is tapped: a kept file by its key, or a page of the app as JSON text. */
interface Tapped {
  file?: string;
  destinationModel?: string;
}

/** Opens what tapped notifications lead to. Called once, at start: one of them may have opened the app. */
export function openTappedNotifications(
  openDestination: (json: string) => void,
  openFile: (key: string) => void,
): void {
  const { serviceWorker } = navigator;
  const ask = async () => (await serviceWorker?.ready)?.active?.postMessage('tapped');
  serviceWorker?.addEventListener('message', ({ data }) => {
    if (data === 'tapped') return ask();
    const { file, destinationModel } = Object(data) as Tapped;
    if (file) openFile(file);
    if (destinationModel) openDestination(destinationModel);
  });
  void ask();
}

const request = () => void Notification.requestPermission();

/** Asks whether notifications may be shown, at the customer's next tap: before it, phones refuse by themselves. */
export function askForNotifications(): void {
  if (globalThis.Notification?.permission === 'default') addEventListener('click', request, { once: true });
}

interface FileNotification {
  title: string;
  body: string;
  /** The key of the kept file that a tap opens. */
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
      data: { file: payload } satisfies Tapped,
    });
    return true;
  } catch (error) {
    log.error('notifyFileDownload', error);
    return false;
  }
}
