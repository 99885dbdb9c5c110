import type { BrowserContext, Page } from '@playwright/test';

/** The service worker would fetch the whole app in every journey, and hide requests from `page.route`. */
export const holdBackServiceWorker = (context: BrowserContext) =>
  context.addInitScript(() => {
    if (!window.ServiceWorkerContainer) return;
    const isAsked = new Promise((resolve) => addEventListener('install-app', resolve));
    const { register } = ServiceWorkerContainer.prototype;
    ServiceWorkerContainer.prototype.register = async function (...options) {
      await isAsked;
      return register.apply(this, options);
    };
  });

/** Lets the app install itself, and waits until it is on the phone and opens without a network. */
export async function installed(page: Page): Promise<void> {
  await page.evaluate(() => dispatchEvent(new Event('install-app')));
  await page.waitForFunction(() => navigator.serviceWorker.controller?.state === 'activated');
}

export const PUSH_ENDPOINT = 'https://push.invalid/phone';

/** The browser of the journeys has no push service of its own to subscribe at. */
export const standInForSubscriptions = (context: BrowserContext) =>
  context.addInitScript((endpoint) => {
    if (!window.PushManager) return;
    const subscription = {
      endpoint,
      toJSON: () => ({ endpoint, keys: { p256dh: 'key', auth: 'secret' } }),
      unsubscribe: async () => localStorage.removeItem('subscribed'),
    } as unknown as PushSubscription;
    PushManager.prototype.getSubscription = async () => (localStorage.subscribed ? subscription : null);
    PushManager.prototype.subscribe = async (options) => {
      localStorage.subscribed = options?.applicationServerKey;
      return subscription;
    };
  }, PUSH_ENDPOINT);
