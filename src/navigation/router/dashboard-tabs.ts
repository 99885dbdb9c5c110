import { pagesOnTop, push, showTab } from './router';

/** The pages of the dashboard's tabs, in their order: home, wallet, line and marketplace. */
export const DASHBOARD_TABS = ['/HomePage', '/MyWalletPage', '/MyLinePage', '/MarketPlacePage'] as const;

/** Selects a tab of the dashboard by its place in that order, also while pages lie over it. */
export function changeTabIndex(index: number): void {
  const tab = DASHBOARD_TABS[index];
  if (tab) showTab(tab);
}

/** Has the customer see the tab. Over what else is open, it stands on a dashboard of its own: Back leads there again. */
export function openTab(index: number): void {
  const page = DASHBOARD_TABS[index];
  if (!page || pagesOnTop()[0] === '/DashboardPage') changeTabIndex(index);
  else push({ page: '/DashboardPage', inner: { page } });
}
