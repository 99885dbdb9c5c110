import { generateExternSpecificToken } from '@/api/actions';
import { openableLink } from '@/core/open-link';
import { isBlank } from '@/core/text';
import { messenger } from '@/design/feedback/messenger';
import { useCheck } from '@/engine/submission';
import type { ItemDataCardCover } from '@/entities/cards';
import { openDestination } from '@/navigation/destinations';
import { openBrowserTabAfterWait } from '@/navigation/links/browser-tab';

function openPartner(accessLink: string): void {
  if (openableLink(accessLink)) openBrowserTabAfterWait(accessLink);
  else messenger.showErrorSnackbar();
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
