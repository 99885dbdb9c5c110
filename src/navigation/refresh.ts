import { NavigationContext } from '@react-navigation/core';
import { use, useEffect, useEffectEvent, useRef, useState } from 'react';
import { secretCode } from '@/app-state/secret-code';
import type { JsonMap } from '@/entities/codecs';
import { Signal } from './signals';

export type RefreshSignal = {
  /** The parameters that the screen should ask its data with from now on. Empty ones are those it was opened with. */
  body?: JsonMap;
  /** The tab to show inside the screen. */
  index?: number;
  /** Repeat what failed, instead of only showing newer data. */
  tryAgain?: boolean;
  /** What the screen shows no longer holds, as an operation has changed it, or may have: placeholders until the answer. */
  refresh?: boolean;
  /** When the operation was confirmed (`newMoment`). Views that have come since are told of no `refresh`. */
  confirmedAt?: number;
};

export type Names = string | readonly string[] | undefined;

const listeners = new Map<string, Set<(signal: RefreshSignal) => unknown>>();

let sent = 0;
const lastSent = new Map<string, number>();

/** A moment in the order of all signals, for `wasSentSince`. */
export const signalsSoFar = (): number => sent;

/** Lies after all that is open now, and before all that will be. */
export const newMoment = (): number => ++sent;

export const wasSentSince = (moment: number, screenName: Names): boolean =>
  [screenName ?? []].flat().some((name) => (lastSent.get(name) ?? 0) > moment);

/** Tells every open page and block that goes by this name, also those below the top, that its data has changed. */
export function refreshPage(screenName: string, signal: RefreshSignal = {}): void {
  void refreshAndWait(screenName, signal);
}

/** The same for whoever shows that it is under way: it ends with the reloads that the listeners return. */
export function refreshAndWait(screenName: string, signal: RefreshSignal = {}): Promise<unknown> {
  lastSent.set(screenName, ++sent);
  return Promise.all([...(listeners.get(screenName) ?? [])].map((listener) => listener(signal)));
}

/** Calls `reload` once for each signal that is sent to one of the names, as long as the view is open. */
export function useRefresh(screenName: Names, reload: (signal: RefreshSignal) => unknown): void {
  const latest = useRef(reload);
  latest.current = reload;
  const names = [screenName ?? []].flat().join('\n');
  const [since] = useState(signalsSoFar);
  useEffect(() => {
    const listener = ({ confirmedAt = Number.POSITIVE_INFINITY, refresh, ...signal }: RefreshSignal) =>
      latest.current(refresh && since < confirmedAt ? { ...signal, refresh } : signal);
    const sets = names
      .split('\n')
      .filter(Boolean)
      .map((name) => {
        const listening = listeners.get(name) ?? new Set();
        listeners.set(name, listening.add(listener));
        return listening;
      });
    return () => {
      for (const listening of sets) listening.delete(listener);
    };
  }, [names, since]);
}

/** So long away, and what a page shows may be out of date. */
const LONG_AWAY = 10 * 60_000;

let hiddenAt = Number.POSITIVE_INFINITY;
// Before any page hears of the same return.
globalThis.document?.addEventListener('visibilitychange', () => {
  const isBack = document.visibilityState === 'visible';
  if (isBack && Date.now() - hiddenAt > LONG_AWAY) refreshPage(Signal.longAway);
  hiddenAt = isBack ? Number.POSITIVE_INFINITY : Date.now();
});

/**
 * Has it renewed when the customer comes back to this page, from another one, another app or a gap in the network: where it
 * `isBehind`, where an operation wasn't done meanwhile, and after ten minutes in the background.
 *
 * Nobody has asked for that: what shows stays until there is a newer answer, and the question is put `quietly`.
 */
export function useReturn(shown: { renew(): unknown; isBehind?: boolean }): void {
  const page = use(NavigationContext);
  const left = useRef(signalsSoFar());
  const follow = useEffectEvent(() => {
    if (page?.isFocused() === false) return;
    const isSeen = document.visibilityState === 'visible';
    const isDue = shown.isBehind || wasSentSince(left.current, [Signal.notDone, Signal.longAway]);
    if (isSeen && !isDue) return;
    left.current = signalsSoFar();
    if (isSeen) shown.renew();
  });
  useEffect(() => {
    const cover = page?.addListener('blur', () => {
      left.current = signalsSoFar();
    });
    const uncover = page?.addListener('focus', follow);
    document.addEventListener('visibilitychange', follow);
    addEventListener('online', follow);
    return () => {
      cover?.();
      uncover?.();
      document.removeEventListener('visibilitychange', follow);
      removeEventListener('online', follow);
    };
  }, [page]);
}

/** The tab that was last asked for inside a screen, until its bar is there to show it. */
let askedTab: { screenName: string; index: number } | undefined;

/** Loads the screen again and shows that tab in it, also when the screen is only now being opened. */
export function showTabInside(screenName: string, index: number | undefined): void {
  askedTab = index === undefined ? undefined : { screenName, index };
  refreshPage(screenName, { index });
}

/** Calls `select` with each tab that is asked for inside the screen. */
export function useAskedTab(screenName: Names, select: (index: number) => void): void {
  const isAsked = () => [screenName ?? []].flat().some((name) => name === askedTab?.screenName);
  const show = ({ index }: RefreshSignal) => {
    if (isAsked()) askedTab = undefined;
    if (index !== undefined) select(index);
  };
  useRefresh(screenName, show);
  useEffect(() => {
    if (askedTab && isAsked()) show(askedTab);
  });
}

secretCode.onExpired(() => refreshPage(Signal.lockWallet));
