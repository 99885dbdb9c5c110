import { generateExternSpecificToken } from '@/api/actions';
import { openableLink } from '@/core/open-link';
import { isBlank } from '@/core/text';
import { messenger } from '@/design/feedback/messenger';
import { useCheck } from '@/engine/submission';
import type { ItemDataCardCover } from '@/entities/cards';
import { S } from '@/l10n/texts';
import { openDestination } from '@/navigation/destinations';
import { openBrowserTab } from '@/navigation/links/browser-tab';

/** After a long wait the browser wants another tap before it opens a partner's page. */
function openPartner(accessLink: string): void {
  if (!openableLink(accessLink)) messenger.showErrorSnackbar();
  else if (!openBrowserTab(accessLink)) {
    void messenger.showDialog({
      description: S.label_popup_blocked,
      positiveButtonText: S.label_open_in_browser,
      positiveCallback: (close) => {
        close();
        openBrowserTab(accessLink);
      },
    });
  }
}

/** What a tap on a service does: it opens a partner's link once that is fetched, or else its destination. */
export function useServiceTap() {
  const submit = useCheck();
  return ({ generateSpecificToken, action, destinationModel, label }: ItemDataCardCover): void => {
    if (generateSpecificToken && action) {
      void submit(
        () => generateExternSpecificToken({ path: action.path }),
        ({ accessLink }) => isBlank(accessLink) || openPartner(accessLink),
      );
    } else if (destinationModel) openDestination(destinationModel, { title: label });
  };
}
