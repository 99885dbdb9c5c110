import { useSyncExternalStore } from 'react';

export type ConnectivityType = 'none' | 'wifi' | 'mobile' | 'other';

const connectionOf = (phone: object) =>
  (phone as { connection?: EventTarget & { type?: string } }).connection;

/** How the phone is connected now; "other" where the browser doesn't tell. */
export function getConnectivityType(): ConnectivityType {
  if (!navigator.onLine) return 'none';
  const connection = connectionOf(navigator);
  if (connection?.type === 'wifi') return 'wifi';
  return connection?.type === 'cellular' ? 'mobile' : 'other';
}

/** The same, followed as it changes. */
export const useConnectivity = () =>
  useSyncExternalStore<ConnectivityType>(subscribe, getConnectivityType, () => 'other');

function subscribe(listener: () => void): () => void {
  const stop = new AbortController();
  const { signal } = stop;
  connectionOf(navigator)?.addEventListener('change', listener, { signal });
  addEventListener('online', listener, { signal });
  addEventListener('offline', listener, { signal });
  return () => stop.abort();
}
