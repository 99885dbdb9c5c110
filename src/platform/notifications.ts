import { log } from '@/core/log';
import type { Tapped } from './tapped-notifications';

/** Asks whether notifications may be shown, at the customer's next tap: before it, phones refuse by themselves. */
export function askForNotifications(onAnswer: () => void): void {
  const request = () => Notification.requestPermission().then(onAnswer);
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
