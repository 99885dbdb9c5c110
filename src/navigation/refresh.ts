import { useEffect, useRef } from 'react';
import { secretCode } from '@/app-state/secret-code';
import type { JsonMap } from '@/entities/codecs';

export type RefreshSignal = {
  /** The parameters that the screen should ask its data with from now on. */
  body?: JsonMap;
  /** The tab to show inside the screen. */
  index?: number;
  /** Repeat what failed, instead of only showing newer data. */
  tryAgain?: boolean;
};

const listeners = new Map<string, Set<(signal: RefreshSignal) => void>>();

/** Tells every open page and block that goes by this name, also those below the top, that its data has changed. */
export function refreshPage(screenName: string, signal: RefreshSignal = {}): void {
  // With empty parameters, a page could ask for nothing.
  const body = Object.keys(signal.body ?? {}).length ? signal.body : undefined;
  for (const listener of [...(listeners.get(screenName) ?? [])]) listener({ ...signal, body });
}

/** Calls `reload` once for each signal that is sent to one of the names, as long as the view is open. */
export function useRefresh(
  screenName: string | readonly string[] | undefined,
  reload: (signal: RefreshSignal) => void,
): void {
  const latest = useRef(reload);
  latest.current = reload;
  const names = [screenName ?? []].flat().join(' ');
  useEffect(() => {
    const listener = (signal: RefreshSignal) => latest.current(signal);
    const sets = names.split(' ').map((name) => {
      const listening = listeners.get(name) ?? new Set();
      listeners.set(name, listening.add(listener));
      return listening;
    });
    return () => {
      for (const listening of sets) listening.delete(listener);
    };
  }, [names]);
}

/** The tab that was last asked for inside a screen, until its bar is there to show it. */
let askedTab: { screenName: string; index: number } | undefined;

/** Loads the screen again and shows that tab in it, also when the screen is only now being opened. */
export function showTabInside(screenName: string, index: number | undefined): void {
  askedTab = index === undefined ? undefined : { screenName, index };
  refreshPage(screenName, { index });
}

/** Calls `select` with each tab that is asked for inside the screen. */
export function useAskedTab(screenName: string | undefined, select: (index: number) => void): void {
  const show = ({ index }: RefreshSignal) => {
    if (askedTab?.screenName === screenName) askedTab = undefined;
    if (index !== undefined) select(index);
  };
  useRefresh(screenName, show);
  useEffect(() => {
    if (askedTab && askedTab.screenName === screenName) show(askedTab);
  });
}

secretCode.onExpired(() => refreshPage('REFRESH_MY_WALLET'));
