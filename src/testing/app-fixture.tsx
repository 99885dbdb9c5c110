import { useState } from 'react';
import { createRoot, type Root } from 'react-dom/client';
import { afterAll, expect, vi } from 'vitest';
import { anyone } from '@/navigation/accepts';
import { InnerPages } from '@/navigation/router/page-stack';
import { pagesOnTop, resetTo } from '@/navigation/router/router';
import { Router } from '@/navigation/router/router-view';
import { TabPages } from '@/navigation/router/tab-pages';
import {
  type AnyPageProps,
  type PageRoute,
  type PageRoutes,
  registerRoutes,
  routeAt,
} from '@/navigation/routes';

import.meta.glob(['../{shell,templates}/routes.ts', '../features/*/routes.ts'], { eager: true });

// What the simulated browser lacks.
vi.hoisted(() => {
  window.matchMedia = () => new EventTarget() as MediaQueryList;
  Element.prototype.getAnimations = () => [];
});

// However busy the machine is.
vi.setConfig({ testTimeout: 60_000 });
export const eventually = (check: () => void) => vi.waitFor(check);

/** What the pages that tests open were given, by path. */
export const given = new Map<string, AnyPageProps>();

/** A path of the app keeps its own rules; any other accepts everything. */
function rulesOf(path: string): PageRoute {
  const own = routeAt(path);
  return own ? { accepts: own.accepts, open: own.open } : { accepts: anyone.as((data) => ({ data })) };
}

const page = (path: string, content?: React.ReactNode): PageRoute => ({
  ...rulesOf(path),
  page: async () => ({
    default: (props: AnyPageProps) => {
      useState(() => given.set(path, props));
      return content;
    },
  }),
});

/** Empty pages that stand in at these paths. */
export const pages = (...paths: string[]): PageRoutes =>
  Object.fromEntries(paths.map((path) => [path, page(path)]));

export const flow = (path: string, ...inner: string[]): PageRoutes => ({
  [path]: { ...page(path, <InnerPages />), pages: pages(...inner) },
});

export const tabs = (path: string, ...inner: string[]): PageRoutes => ({
  [path]: page(path, <TabPages pages={inner}>{(shown) => shown}</TabPages>),
  ...pages(...inner),
});

let root: Root | undefined;

afterAll(async () => {
  root?.unmount();
  // Views may still wait for code of theirs.
  await vi.dynamicImportSettled();
  // React tidies up in rounds of its own, and needs the simulated browser for them.
  for (let round = 0; round < 10; round++) await new Promise((resolve) => setImmediate(resolve));
});

/** Runs the app with these pages beside, or in place of, its own; the first of them is open. */
export async function startApp(routes: PageRoutes): Promise<void> {
  registerRoutes(routes);
  const [first = ''] = Object.keys(routes);
  if (root) resetTo({ page: first });
  else {
    root = createRoot(document.body.appendChild(document.createElement('main')));
    root.render(<Router first={[{ page: first }]} />);
  }
  await eventually(() => expect(pagesOnTop()[0]).toBe(first));
}

/** Waits until exactly these are open on top: a page, or a flow and the page in it. */
export const expectOnTop = (...paths: string[]) =>
  eventually(() => {
    expect(pagesOnTop()).toEqual(paths);
    expect([...given.keys()]).toEqual(expect.arrayContaining(paths));
  });

export const expectOpen = (paths: string[]) => eventually(() => expect(pagesOnTop()).toEqual(paths));

/** How often the phone's Back button can be pressed before the app is left. */
export const expectBackSteps = (steps: number) =>
  eventually(() => expect(history.state?.layers ?? 0).toBe(steps));
