import type { ComponentType } from 'react';

/** What every page receives. */
export type PageProps<Data = undefined, Result = unknown> = {
  data: Data;
  /** Tells whoever opened the page; the page stays open. */
  onResult: (result: Result) => void;
  /** Closes this page and no other, whatever has happened since. */
  close: () => void;
};

type Page = ComponentType<PageProps<never>>;

export type PageRoute = {
  /** `preload` readies what the page draws first, where there is time for that before it is opened. */
  page: () => Promise<{ default: Page; preload?: () => Promise<void> }>;
  /** Without it the page fills the screen. */
  as?: 'sheet' | 'dialog';
  /**
   * For a sheet that is as tall as its destination says: its height, on a screen of 800, when that says nothing.
   * Other sheets are as tall as what they show.
   */
  height?: number;
  /** The pages of a flow: the route's own page shows them with `<InnerPages />`, the first one first. */
  pages?: PageRoutes;
};

export type PageRoutes = Readonly<Record<string, PageRoute>>;

let registered: PageRoutes = {};
const listeners = new Set<() => void>();

/** A feature's `routes.ts` calls it with the pages that other features can open. Pages load when first opened. */
export function registerRoutes(routes: PageRoutes): void {
  registered = { ...registered, ...routes };
  for (const listener of listeners) listener();
}

export const registeredRoutes = (): PageRoutes => registered;

export function onRoutesRegistered(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}
