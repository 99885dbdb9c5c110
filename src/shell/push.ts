import { log } from '@/core/log';

/** Gives this phone's push messages to who is signed in now, or to nobody. */
export function renewPushSubscription(): void {
  import('@/features/inbox/push-subscription')
    .then(({ followCustomer }) => followCustomer())
    // Phones without a push service refuse. The next start tries again.
    .catch((error) => log.debug('push', error));
}
