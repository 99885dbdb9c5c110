import { logout } from '@/api/account';
import { session } from '@/api/session';
import { useSession } from '@/app-state/use-session';
import { track } from '@/core/analytics';
import { useAskToSignOut } from '@/templates/ask-to-sign-out';

/** Gives what a tap on "Sign out" does. */
export function useSignOut(): () => void {
  const userName = useSession(({ user }) => user?.userName) ?? '';
  const ask = useAskToSignOut(userName, signOutAndTell);
  return () => {
    track('Logout Button Clicked', {
      organism_title: 'Other actions',
      organism_type: 'org_card_description_datapass',
    });
    ask();
  };
}

async function signOutAndTell(): Promise<void> {
  // Gone together with the session. A refusal of the collection covers the way out too.
  const { msisdn, collectData } = session;
  await logout();
  if (collectData === false) return;
  track('User Signed Out', {
    organism_title: 'My profile',
    organism_type: 'org_sticked_buttons',
    logout_confirmation: 'true',
    user_id: msisdn,
  });
}
