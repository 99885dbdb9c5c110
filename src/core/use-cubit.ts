import { dequal } from 'dequal/lite';
import { useEffect, useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react';
import type { Cubit } from './cubit';

/** The part of a holder's state that a view shows; the view draws again only when that part changes. */
export function useCubit<State extends object, Part>(
  holder: Cubit<State>,
  select: (state: State) => Part,
): Part {
  const last = useRef<{ part: Part } | null>(null);
  return useSyncExternalStore(holder.subscribe, () => {
    const part = select(holder.state);
    if (!last.current || !dequal(last.current.part, part)) last.current = { part };
    return last.current.part;
  });
}

/** Tells `react` of every change of the holder for as long as the view is mounted, also of one that comes at once. */
export function useCubitListener<State extends object>(
  holder: Cubit<State>,
  react: (state: State, previous: State) => void,
): void {
  const latest = useRef(react);
  latest.current = react;
  useLayoutEffect(() => holder.subscribe((state, previous) => latest.current(state, previous)), [holder]);
}

/** A holder that lives as long as the page that makes it. */
export function useOwnCubit<Holder extends { close(): void }>(make: () => Holder): Holder {
  const [holder] = useState(make);
  useEffect(() => () => holder.close(), [holder]);
  return holder;
}
