import { logout } from '@/api/account';
import { session } from '@/api/session';
import { track } from '@/core/analytics';
import { useAskToSignOut } from '@/templates/ask-to-sign-out';

/** Gives what a tap on "Log out" does. */
export function useSignOut(userName: string): () => void {
  const ask = useAskToSignOut(userName, signOutAndTell);
  return () => {
    track('Logout Button Clicked', {
      organism_title: 'Other actions',
      organism_type: 'org_card_description_datapass',
    });
    ask();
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
