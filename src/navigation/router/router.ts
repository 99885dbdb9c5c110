import {
  CommonActions,
  createNavigationContainerRef,
  type NavigationAction,
  type NavigationState,
  StackActions,
  TabActions,
} from '@react-navigation/core';
import type { BottomSheetHeight } from '@/entities/destination';

export const router = createNavigationContainerRef();

export type Opening = {
  data?: unknown;
  onResult?: (result: unknown) => void;
  /** How much of the screen a sheet should take, where its opener says so. */
  sheetHeight?: BottomSheetHeight;
  /** Nobody has asked for it just now: however it is left, what lies below it stays as it was. */
  isUnasked?: boolean;
};

/**
 * Under this key the router's parameters carry what a page was opened with. It lives as long as the page and
 * stands nowhere else: not in the address, the history or a log.
 */
const OPENING = Symbol('opening');

export const openingOf = (parameters: { [OPENING]?: Opening } | undefined): Opening =>
  parameters?.[OPENING] ?? {};

type OpenPage = { params?: object; state?: { routes: readonly OpenPage[] } };

/** A sheet with pages of its own is as high as the last of them that says so. */
export const sheetHeightOf = ({ params, state }: OpenPage): BottomSheetHeight | undefined =>
  state?.routes.map(sheetHeightOf).findLast(Boolean) ?? openingOf(params).sheetHeight;

/** `inner` is the page that a flow begins with, where that isn't the flow's first. */
export type PageToOpen = Opening & { page: string; inner?: PageToOpen };

const parametersOf = ({ page, inner, ...opening }: PageToOpen): object => ({
  [OPENING]: opening,
  ...(inner && { screen: inner.page, params: parametersOf(inner) }),
});

/** What is read of the router's state: pages on each other, or tabs beside each other. */
export type OpenPages = {
  key?: string;
  type?: string;
  index?: number;
  routes: readonly { key?: string; name: string; params?: object; state?: OpenPages }[];
};

export const allPages = (): OpenPages | undefined => (router.isReady() ? router.getRootState() : undefined);

/** Opens the page in the innermost open stack that has it, else in the stacks around that one. */
export function push(page: PageToOpen): void {
  router.dispatch(StackActions.push(page.page, parametersOf(page)));
}

/** These pages on each other, the first one at the bottom. */
export const stackOf = (pages: PageToOpen[]) => ({
  routes: pages.map((page) => ({ name: page.page, params: parametersOf(page) })),
});

/** Closes everything and leaves these pages alone. */
export const resetTo = (...pages: PageToOpen[]): void => router.resetRoot(stackOf(pages));

/** Closes the top page, sheet or dialog. On the app's first page it does nothing. */
export function goBack(): void {
  if (router.isReady() && router.canGoBack()) router.goBack();
}

/** Closes this page and no other; false when it isn't open. The only page of a flow takes the flow along. */
export const closePage = (key: string): boolean => remove(key, StackActions.pop());

/** What Back does, for this page: it may answer in its own way. */
export const dismissPage = (key: string): boolean => remove(key, CommonActions.goBack());

function remove(key: string, action: NavigationAction): boolean {
  const place = stacksDownTo(key, allPages())?.findLast(
    ({ stack }) => stack.type === 'stack' && stack.routes.length > 1,
  );
  if (!place) return false;
  const { stack } = place;
  const [first, ...others] = stack.routes;
  // No stack pops its first page, but a flow's can make way for those above it.
  if (first?.key === key && stack.key !== allPages()?.key) {
    const rest = { ...stack, index: others.length - 1, routes: others };
    dispatchTo(stack, CommonActions.reset(rest as NavigationState));
  } else router.dispatch({ ...action, source: place.key, target: stack.key });
  return true;
}

function stacksDownTo(key: string, stack?: OpenPages): { stack: OpenPages; key?: string }[] | undefined {
  for (const route of stack?.routes ?? []) {
    const inner = route.key === key ? [] : stacksDownTo(key, route.state);
    if (stack && inner) return [{ stack, key: route.key }, ...inner];
  }
}

/** Closes every page above the first one. */
export const popToRoot = (): void => keepPages(1);

/** Closes the page on top, with the whole flow that it may be in. */
export const closeTopPage = (): void => keepPages(Math.max(1, (allPages()?.routes.length ?? 1) - 1));

/** Closes the pages above this one; false when it isn't open. */
export const popTo = (page: string): boolean => popToIn(allPages(), page);

/** The same inside the flow or sheet on top, where there is one. */
export const popToInFlow = (page: string): boolean => popToIn(innermostStack(allPages()), page);

/** Goes back to the first page of the flow or sheet on top, or without one to the app's. */
export const popToFlowStart = (): void => keepPages(1, innermostStack(allPages()));

function innermostStack(pages: OpenPages | undefined): OpenPages | undefined {
  if (!pages) return;
  const top = pages.routes[pages.index ?? pages.routes.length - 1];
  return innermostStack(top?.state) ?? (pages.type === 'stack' ? pages : undefined);
}

function popToIn(stack: OpenPages | undefined, page: string): boolean {
  const place = stack?.routes.findLastIndex((route) => route.name === page) ?? -1;
  if (place >= 0) keepPages(place + 1, stack);
  return place >= 0;
}

function keepPages(asked: number, stack = allPages()): void {
  if (!stack) return;
  const kept = stack.routes.map(({ params, state }, place) =>
    isDashboard(state) ? place + 1 : openingOf(params).isUnasked ? place : 0,
  );
  const count = Math.max(asked, ...kept);
  if (stack.routes.length > count) dispatchTo(stack, StackActions.pop(stack.routes.length - count));
}

const isDashboard = (pages?: OpenPages) => pages?.type === 'tab';

const dashboard = () => allPages()?.routes.findLast(({ state }) => isDashboard(state))?.state;

export const isDashboardOpen = (): boolean => dashboard() !== undefined;

/** Shows one of the dashboard's tabs, also while pages lie over it. */
export function showTab(page: string): void {
  const tabs = dashboard();
  if (tabs) dispatchTo(tabs, TabActions.jumpTo(page));
}

const dispatchTo = (target: OpenPages, action: NavigationAction) =>
  router.dispatch({ ...action, target: target.key });

export function routesOnTop(stack = allPages()): OpenPages['routes'] {
  const route = stack?.routes[stack.index ?? stack.routes.length - 1];
  return route ? [route, ...(route.state ? routesOnTop(route.state) : [])] : [];
}

/** The page on top, after the flows that it is in. */
export const pagesOnTop = (stack = allPages()): string[] => routesOnTop(stack).map(({ name }) => name);

/** Tells the page on top from all others, also those of the same name. */
export const topPageKey = (): string | undefined => routesOnTop().at(-1)?.key;

/** Answers from now on whether the page that is on top now still is. */
export function followTopPage(): () => boolean {
  const page = topPageKey();
  return () => routesOnTop().some(({ key }) => key === page);
}

/** How often Back can be pressed before the app closes. */
export function backSteps(stack = allPages()): number {
  if (!stack) return 0;
  const { routes, index = routes.length - 1 } = stack;
  const behind = stack.type === 'tab' && index > 0 ? [routes[0], routes[index]] : routes.slice(0, index + 1);
  return behind.reduce(
    (steps, route) => steps + (route?.state ? backSteps(route.state) : 0),
    behind.length - 1,
  );
}
