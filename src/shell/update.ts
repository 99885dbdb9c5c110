/** How long the first page has a slow network to itself. */
const FIRST_PAGE_TIME = 5_000;

/**
 * Keeps the app on the phone, so that it opens without a network. A newer version is fetched beside the running
 * one and takes over at the next start.
 */
export async function keepOnPhone(): Promise<void> {
  if (import.meta.env.DEV || !('serviceWorker' in navigator)) return;
  await new Promise((resolve) => setTimeout(resolve, FIRST_PAGE_TIME));
  await navigator.serviceWorker.register('/service-worker.js');
}

/** Fetches the newest version and starts it, which reloads the app. It only answers when that can't be had now. */
export async function updateNow(): Promise<void> {
  const kept = await navigator.serviceWorker?.getRegistration();
  try {
    await kept?.update();
  } catch {
    return;
  }
  const version = kept?.installing ?? kept?.waiting;
  if (version) {
    const isFetched = new Promise<boolean>((resolve) => {
      navigator.serviceWorker.addEventListener('controllerchange', () => resolve(true), { once: true });
      version.addEventListener('statechange', () => version.state === 'redundant' && resolve(false));
    });
    version.postMessage('apply-update');
    if (!(await isFetched)) return;
  }
  location.reload();
  // A step in the history, such as the end of a wait makes, would stop the reload.
  await new Promise(() => {});
}
