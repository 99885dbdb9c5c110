export type ConnectivityType = 'none' | 'wifi' | 'mobile' | 'other';

/** How the phone is connected now; "other" where the browser doesn't tell. */
export function getConnectivityType(): ConnectivityType {
  if (!navigator.onLine) return 'none';
  const { connection } = navigator as { connection?: { type?: string } };
  if (connection?.type === 'wifi') return 'wifi';
  return connection?.type === 'cellular' ? 'mobile' : 'other';
}
