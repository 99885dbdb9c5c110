import { isBlank, plainText } from '@/core/text';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { canShare, shareText } from '@/platform/sharing';
import { withGlobalText } from './global-text';

/** Hands on where the app can be had: at `link`, else where the operator says. */
export const shareApp = (link = ''): unknown =>
  isBlank(link) ? withGlobalText('deepLink', (text) => share(plainText(text))) : share(link);

/** Through another application; a browser that knows none copies the link. */
async function share(link: string): Promise<void> {
  if (isBlank(link)) return;
  // The settings took longer than the browser remembers a tap.
  if (navigator.userActivation?.isActive === false) return askForTap(link);
  if (canShare()) return shareText(S.label_discover_tavik + link, S.title_share_bottom_sheet);
  try {
    await navigator.clipboard.writeText(link);
    messenger.showSuccessSnackbar(S.label_link_copied);
  } catch {
    messenger.showErrorSnackbar();
  }
}

const askForTap = (link: string) =>
  void messenger.showDialog({
    description: link,
    positiveButtonText: S.label_share,
    positiveCallback: (close) => {
      close();
      void share(link);
    },
  });
