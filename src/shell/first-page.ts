import { globalSettings } from '@/api/global-settings';
import { getAllTemplate } from '@/api/pages';
import { session } from '@/api/session';
import { firstPageAfterSignIn } from '@/app-state/page-after-sign-in';
import { authDedud } from '@/features/sign-in/sign-in-api';
import { startSession } from '@/features/sign-in/start-session';
import { hasPendingLink, hasSignInLink } from '@/navigation/links/links';
import { getConnectivityType } from '@/platform/connectivity';

/** Where the app begins for whoever holds the phone now. */
export async function firstPage(): Promise<'/DashboardPage' | '/OnBoarding' | '/WelcomePage'> {
  if (session.token) return '/DashboardPage';
  if (await isSignedInByLine()) return firstPageAfterSignIn();
  return hasPendingLink() ? '/DashboardPage' : '/WelcomePage';
}

/** Over mobile data the operator may recognise the line. That is tried once: who signs out stays signed out. */
async function isSignedInByLine(): Promise<boolean> {
  if (hasSignInLink() || session.isVoreAuthenticated || getConnectivityType() !== 'mobile') return false;
  const settings = await globalSettings(true);
  if (settings.unwrapOr(undefined)?.isDedudActivated !== true) return false;
  const login = await authDedud();
  if (login.isErr()) return false;
  await startSession(login.value);
  void getAllTemplate();
  return true;
}
