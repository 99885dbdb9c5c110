import { isBlank, plainText } from '@/core/text';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { canShare, shareText } from '@/platform/sharing';
import { globalText } from './global-text';

/** Where the app can be had. */
export const appLink = () => plainText(globalText('deepLink'));

/** Through another application; a browser that knows none copies the link. */
export async function shareApp(link: string): Promise<void> {
  if (isBlank(link)) return;
  if (canShare()) return shareText(S.label_discover_tavik + link, S.title_share_bottom_sheet);
  try {
    await navigator.clipboard.writeText(link);
    messenger.showSuccessSnackbar(S.label_link_copied);
  } catch {
    messenger.showErrorSnackbar();
  }
}
