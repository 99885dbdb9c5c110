import { soon } from '@/core/soon';

/**
 * Fetches the newest version and starts it, which reloads the app. It only answers when that can't be had now: true where
 * the phone has no room for it.
 */
export async function updateNow(): Promise<boolean> {
  const kept = await navigator.serviceWorker?.getRegistration();
  // On a busy phone the worker's word may come before the page knows that the installation has begun.
  const news = new BroadcastChannel('phone-is-full');
  const word = new Promise<boolean>((resolve) => {
    news.onmessage = () => resolve(true);
  });
  try {
    await kept?.update();
  } catch {
    news.close();
    return false;
  }
  const version = kept?.installing ?? kept?.waiting;
  if (version) {
    const isFetched = new Promise<boolean>((resolve) => {
      navigator.serviceWorker.addEventListener('controllerchange', () => resolve(true), { once: true });
      version.addEventListener('statechange', () => version.state === 'redundant' && resolve(false));
    });
    version.postMessage('apply-update');
    if (!(await isFetched)) {
      const isFull = await soon(word);
      news.close();
      return isFull === true;
    }
  }
  location.reload();
  // A step in the history, such as the end of a wait makes, would stop the reload.
  return new Promise(() => {});
}
