import { log } from '@/core/log';

/** What a tapped notification carries. */
export interface Tapped {
  /** The key of a kept file. */
  file?: string;
  /** Of a pushed message, in the inbox. */
  identifier?: string;
  /** A page of the app, as JSON text. */
  destinationModel?: string;
}

/** Tells of each tapped notification. Called once, at start: one of them may have opened the app. */
export function onNotificationTapped(open: (tapped: Tapped) => void): void {
  const { serviceWorker } = navigator;
  const ask = async () => (await serviceWorker?.ready)?.active?.postMessage('tapped');
  serviceWorker?.addEventListener('message', ({ data }) => {
    if (data === 'tapped') return ask();
    open(Object(data));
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
