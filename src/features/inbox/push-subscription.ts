import * as z from 'zod/mini';
import { askPushService } from '@/api/push-inbox';
import { isGuest } from '@/app-state/access';
import { log } from '@/core/log';
import { opt, text } from '@/entities/codecs';
import { isGranted, permissionStatus } from '@/platform/permissions';

/** Held for as long as the app runs: the browser tells nobody of a change once its status is let go. */
let permission: PermissionStatus | undefined;

/** Subscribes a customer who allows notifications, also when they do so later. Without a customer, unsubscribes. */
export async function followCustomer(): Promise<void> {
  if (!globalThis.PushManager) return;
  permission ??= await permissionStatus('notifications');
  if (permission) permission.onchange = () => followCustomer().catch((error) => log.debug('push', error));
  const worker = await navigator.serviceWorker.ready;
  // The phone stops listening at once, also while a subscription is still on its way over a slow network.
  if (isGuest()) await unsubscribe(worker);
  else if (await isGranted('notifications')) await subscribe(worker);
}

async function subscribe(worker: ServiceWorkerRegistration): Promise<void> {
  const answer = await askPushService(z.object({ publicKey: opt(text) }), '/public-key');
  const applicationServerKey = answer.isOk() && answer.value.publicKey;
  if (!applicationServerKey) return;
  const { pushManager } = worker;
  const begin = () => pushManager.subscribe({ userVisibleOnly: true, applicationServerKey });
  const subscription = await begin().catch(async (error: DOMException) => {
    if (error.name !== 'InvalidStateError') throw error;
    // The service has another key than last time.
    await (await pushManager.getSubscription())?.unsubscribe();
    return begin();
  });
  if (isGuest()) await unsubscribe(worker);
  else await askPushService(z.unknown(), '/subscribe', subscription.toJSON());
}

/** The browser's part needs no network, and is enough: nothing reaches the phone after it. */
async function unsubscribe(worker: ServiceWorkerRegistration): Promise<void> {
  const subscription = await worker.pushManager.getSubscription();
  await subscription?.unsubscribe();
  // They tell of the last customer's money and documents.
  for (const shown of await worker.getNotifications()) shown.close();
  if (subscription) await askPushService(z.unknown(), '/unsubscribe', { endpoint: subscription.endpoint });
}
