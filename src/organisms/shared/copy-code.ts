import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';

/** Puts a coupon's code where the customer can paste it from. */
export async function copyCode(code = ''): Promise<void> {
  await navigator.clipboard.writeText(code);
  messenger.showSnackbar({
    message: S.label_copied_to_clipboard,
    duration: 1000,
    backgroundColor: '#1c1b1f',
  });
}
