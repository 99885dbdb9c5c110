import { globalSettings } from '@/api/global-settings';
import { getAllTemplate } from '@/api/pages';
import { remember, session } from '@/api/session';
import { firstPageAfterSignIn } from '@/app-state/page-after-sign-in';
import { authDedud, isCodeAwaited } from '@/features/sign-in/sign-in-api';
import { startSession } from '@/features/sign-in/start-session';
import { hasPendingLink, hasSignInLink } from '@/navigation/links/links';
import type { PageToOpen } from '@/navigation/router/router';
import { getConnectivityType } from '@/platform/connectivity';

/** Where the app begins for whoever holds the phone now: the last of these pages is on top. */
export async function firstPages(): Promise<PageToOpen[]> {
  if (session.token) return [{ page: '/DashboardPage' }];
  // The phone may have ended the app while its owner read the text message.
  if (isCodeAwaited()) {
    return [
      { page: '/WelcomePage' },
      { page: '/VerifyPhoneNumberPage' },
      { page: '/verifyCodeOTPPage', data: { phone: session.authMsisdn } },
    ];
  }
  if (session.codeSentAt) void remember({ codeSentAt: undefined });
  if (await isSignedInByLine()) return [{ page: firstPageAfterSignIn() }];
  return [{ page: hasPendingLink() ? '/DashboardPage' : '/WelcomePage' }];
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
