import { settings } from '@/core/settings';

/** How long the first page has a slow network to itself. */
const FIRST_PAGE_TIME = 5_000;

/**
 * Keeps the app on the phone, so that it opens without a network. A newer version is fetched beside the running
 * one and takes over at the next start.
 */
export async function keepOnPhone(): Promise<void> {
  if (import.meta.env.DEV || !('serviceWorker' in navigator)) return;
  await new Promise((resolve) => setTimeout(resolve, FIRST_PAGE_TIME));
  await register();
}

async function register(): Promise<void> {
  try {
    // A page is stored with its policy: where that has changed, a worker of another address stores the page anew.
    await navigator.serviceWorker.register(`/service-worker.js?${encodeURIComponent(settings.reachable)}`);
  } catch {
    await new Promise((resolve) => addEventListener('online', resolve, { once: true }));
    await register();
  }
}
