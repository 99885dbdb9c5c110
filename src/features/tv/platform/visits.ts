import { localStore } from '@/core/local-store';
import { deviceOsVersion } from '@/platform/device';
import { localTimestamp, trackTv } from './events';
import { tvStore } from './store';

function formatTimeDelta(milliseconds: number): string {
  const seconds = Math.trunc(milliseconds / 1000);
  if (seconds < 60) return `${seconds}s ago`;
  if (seconds < 3600) return `${Math.trunc(seconds / 60)}m ago`;
  return seconds < 86_400 ? `${Math.trunc(seconds / 3600)}h ago` : `${Math.trunc(seconds / 86_400)}d ago`;
}

async function trackReturn(): Promise<void> {
  const lastVisit = await tvStore.read('lastVisitDate');
  const since = Date.now() - Date.parse(lastVisit ?? '');
  trackTv('User Returns To Plugin', {
    last_visit_date: lastVisit ?? 'never',
    return_time_delta: Number.isNaN(since) ? 'unknown' : formatTimeDelta(since),
  });
}

/** Tells that TV was opened, and of each return from the background until what it returns is called. */
export function trackVisit(): () => void {
  trackTv('Zaroze DI Plugin Opened', {
    source: 'homepage',
    device_id: localStore.peek('DEVICE_ID') ?? 'unknown',
    os_version: deviceOsVersion() || 'unknown',
  });
  let wasPaused = false;
  const follow = () => {
    const isPaused = document.visibilityState === 'hidden';
    if (isPaused) void tvStore.write('lastVisitDate', localTimestamp());
    else if (wasPaused) void trackReturn();
    wasPaused = isPaused;
  };
  document.addEventListener('visibilitychange', follow);
  return () => document.removeEventListener('visibilitychange', follow);
}
