import { openableLink, openLink } from '@/core/open-link';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';

/** Opens a web page in a tab of the browser, over the app. False when the browser doesn't allow it, or not now. */
export function openBrowserTab(url: string): boolean {
  const address = openableLink(url);
  if (!address?.protocol.startsWith('http')) return openLink(url);
  const tab = window.open(address, '_blank');
  if (tab) tab.opener = null;
  return tab !== null;
}

/** After a wait the browser may want another tap before it opens a page: Safari does after each request. */
export function openBrowserTabAfterWait(url: string): void {
  if (openBrowserTab(url)) return;
  void messenger.showDialog({
    description: S.label_popup_blocked,
    positiveButtonText: S.label_open_in_browser,
    positiveCallback: (close) => {
      close();
      openBrowserTab(url);
    },
  });
}
