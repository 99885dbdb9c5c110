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

/** After this (ms) the first page no longer waits. The welcome page has a button that tries it again. */
const TIME_TO_RECOGNISE = 2_000;

/** Over mobile data the operator may recognise the line. That is tried once: who signs out stays signed out. */
async function isSignedInByLine(): Promise<boolean> {
  if (hasSignInLink() || session.isVoreAuthenticated || getConnectivityType() !== 'mobile') return false;
  const tooLate = new Promise<undefined>((resolve) => setTimeout(resolve, TIME_TO_RECOGNISE));
  const login = await Promise.race([recogniseLine(), tooLate]);
  if (!login) return false;
  await startSession(login);
  void getAllTemplate();
  return true;
}

async function recogniseLine() {
  const settings = await globalSettings(true);
  if (settings.unwrapOr(undefined)?.isDedudActivated === true) return (await authDedud()).unwrapOr(undefined);
}
