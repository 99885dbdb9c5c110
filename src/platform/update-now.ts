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
