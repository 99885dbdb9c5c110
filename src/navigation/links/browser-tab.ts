import { openableLink, openLink } from '@/core/open-link';

/** Opens a web page in a tab of the browser, over the app. False when the browser doesn't allow it, or not now. */
export function openBrowserTab(url: string): boolean {
  const address = openableLink(url);
  if (!address?.protocol.startsWith('http')) return openLink(url);
  const tab = window.open(address, '_blank');
  if (tab) tab.opener = null;
  return tab !== null;
}
