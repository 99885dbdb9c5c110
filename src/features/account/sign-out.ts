import { logout } from '@/api/account';
import { session } from '@/api/session';
import { track } from '@/core/analytics';
import { messenger } from '@/design/feedback/messenger';
import { showFailure, useSubmission } from '@/engine/submission';
import { S } from '@/l10n/texts';

/** Gives what a tap on "Log out" does. The welcome page opens by itself once nobody is signed in any more. */
export function useSignOut(userName: string): () => void {
  const submit = useSubmission();
  const signOut = () =>
    submit(
      signOutAndTell,
      () => {},
      (failure) => {
        // Of a session that the server had ended already, nothing is left to sign out of.
        if (session.token) showFailure(failure);
      },
    );
  return () => {
    track('Logout Button Clicked', {
      organism_title: 'Other actions',
      organism_type: 'org_card_description_datapass',
    });
    messenger.showDialog({
      title: S.title_dialog_logout,
      description: S.content_dialog_logout(userName),
      positiveButtonText: S.label_btn_dialog_logout,
      positiveCallback: (close) => {
        close();
        void signOut();
      },
      negativeButtonText: S.label_cancel,
      negativeCallback: (close) => close(),
    });
  };
}

async function signOutAndTell() {
  // Gone together with the session.
  const { msisdn, collectData } = session;
  const answer = await logout();
  if (collectData !== false) {
    track('User Signed Out', {
      organism_title: 'My profile',
      organism_type: 'org_sticked_buttons',
      logout_confirmation: String(answer.isOk()),
      user_id: msisdn,
    });
  }
  return answer;
}
