import { settings } from '@/core/settings';

/** How long the first page has a slow network to itself. */
const FIRST_PAGE_TIME = 5_000;

const after = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

/**
 * Keeps the app on the phone, so that it opens without a network. A newer version is fetched beside the running
 * one and takes over at the next start.
 */
export async function keepOnPhone(): Promise<void> {
  if (import.meta.env.DEV || !('serviceWorker' in navigator)) return;
  await after(FIRST_PAGE_TIME);
  // What has arrived stays on the phone: each try goes on from there. A full phone is asked more and more seldom.
  for (let pause = 15_000; !(await isInstalled()); pause *= 2) {
    await Promise.race([
      after(pause),
      new Promise((resolve) => addEventListener('online', resolve, { once: true })),
    ]);
  }
}

async function isInstalled(): Promise<boolean> {
  try {
    // A page is stored with its policy: where that has changed, a worker of another address stores the page anew.
    const address = `/service-worker.js?${encodeURIComponent(settings.reachable)}`;
    const kept = await navigator.serviceWorker.register(address);
    if (kept.active) await kept.update();
    const version = kept.installing;
    if (!version) return true;
    await new Promise((resolve) => version.addEventListener('statechange', resolve, { once: true }));
    return version.state !== 'redundant';
  } catch {
    return false;
  }
}
