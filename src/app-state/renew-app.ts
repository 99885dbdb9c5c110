import { messenger } from '@/design/feedback/messenger';
import { language, S } from '@/l10n/texts';
import { updateNow } from '@/platform/update-now';

/** Starts the newest version, or says why it can't be had now. */
export async function renewApp(): Promise<void> {
  const isFull = await messenger.cover(updateNow(), 'hides');
  const trouble = isFull && (await import('@/platform/store-trouble').catch(() => undefined));
  messenger.showErrorSnackbar(trouble ? trouble.storeTrouble()[language()] : S.noInternetException);
}
