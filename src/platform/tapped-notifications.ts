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
