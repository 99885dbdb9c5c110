import { useSyncExternalStore } from 'react';

/** How long the first page has a slow network to itself. */
const FIRST_PAGE_TIME = 5_000;

let newVersion: ServiceWorker | undefined;
const listeners = new Set<() => void>();

/**
 * Keeps the app on the phone, so that it opens without a network. A newer version is fetched beside the running
 * one and takes over at the next start.
 */
export async function keepOnPhone(): Promise<void> {
  if (import.meta.env.DEV || !('serviceWorker' in navigator)) return;
  await new Promise((resolve) => setTimeout(resolve, FIRST_PAGE_TIME));
  const registration = await navigator.serviceWorker.register('/service-worker.js');
  const look = () => {
    // Without a version in charge, the waiting one is the first and takes over by itself.
    if (!registration.waiting || !navigator.serviceWorker.controller) return;
    newVersion = registration.waiting;
    for (const listener of listeners) listener();
  };
  registration.addEventListener('updatefound', () =>
    registration.installing?.addEventListener('statechange', look),
  );
  look();
}

/** Whether a newer version waits; `applyUpdate` starts it at once. */
export function useUpdateReady(): boolean {
  return useSyncExternalStore(subscribe, () => newVersion !== undefined);
}

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** Starts the newer version, which reloads the app: only where the customer asks for it or has nothing to lose. */
export function applyUpdate(): void {
  navigator.serviceWorker.addEventListener('controllerchange', () => location.reload(), { once: true });
  newVersion?.postMessage('apply-update');
}
