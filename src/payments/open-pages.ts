import { allPages, type OpenPages, openingOf, routesOnTop, topPageKey } from '@/navigation/router/router';

const keysIn = (stack?: OpenPages): unknown[] =>
  stack?.routes.flatMap(({ key, state }) => [key, ...keysIn(state)]) ?? [];

/** Answers from now on whether the customer has opened another page since, and is on it. */
export function followNewPages(): () => boolean {
  const before = new Set(keysIn(allPages()));
  return () => !before.has(topPageKey());
}

/** The page on top and those that it lies on, with the tab at the bottom, and what each was opened with. */
export const pagesOnTheWay = (): { page: string; data?: unknown }[] =>
  (allPages()?.routes ?? []).flatMap((route) =>
    routesOnTop({ routes: [route] }).map(({ name, params }) => ({
      page: name,
      data: openingOf(params).data,
    })),
  );
