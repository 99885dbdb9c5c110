import { showTab } from './router';

/** The pages of the dashboard's tabs, in their order: home, wallet, line and marketplace. */
export const DASHBOARD_TABS = ['/HomePage', '/MyWalletPage', '/MyLinePage', '/MarketPlacePage'] as const;

/** Selects a tab of the dashboard by its place in that order, also while pages lie over it. */
export function changeTabIndex(index: number): void {
  const tab = DASHBOARD_TABS[index];
  if (tab) showTab(tab);
}
