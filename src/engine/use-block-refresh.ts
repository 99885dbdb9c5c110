import { createContext, useContext, useEffect, useEffectEvent } from 'react';
import { type Names, type RefreshSignal, useRefresh, wasSentSince } from '@/navigation/refresh';

/** Among the signals, the moment since which the blocks of a list could have been there. */
export const ListedSince = createContext(Infinity);

/** The signal that a page sends to what is inside it when it is pulled down. */
export const PullSignal = createContext<string | undefined>(undefined);

/**
 * `useRefresh` for a block: drawn late, it makes up once for the signals that its page got before it. It learns only that
 * something has changed: a `body` or a `tryAgain` is for whoever was there.
 */
export function useBlockRefresh(names: Names, reload: (signal?: RefreshSignal) => unknown): void {
  const since = useContext(ListedSince);
  useRefresh(names, reload);
  const catchUp = useEffectEvent(() => {
    if (wasSentSince(since, names)) reload();
  });
  useEffect(() => catchUp(), []);
}
