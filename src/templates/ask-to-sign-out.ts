import { logout } from '@/api/account';
import { useReadableNumber } from '@/core/use-readable-number';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';

/** Asks first, then signs out. The welcome page opens by itself once nobody is signed in any more. */
export function useAskToSignOut(userName: string, signOut = logout): () => void {
  // Most customers have no other name than their number.
  const number = useReadableNumber(userName);
  return () =>
    messenger.showDialog({
      title: S.title_dialog_logout,
      description: S.content_dialog_logout(number || userName),
      positiveButtonText: S.label_btn_dialog_logout,
      positiveCallback: (close) => {
        close();
        void signOut();
      },
      negativeButtonText: S.label_cancel,
    });
}
