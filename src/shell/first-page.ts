import { globalSettings } from '@/api/global-settings';
import { remember, session } from '@/api/session';
import { soon } from '@/core/soon';
import { authDedud, isCodeAwaited, type ResponseLogin } from '@/features/sign-in/sign-in-api';
import { startByLine } from '@/features/sign-in/start-session';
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
  const line = recogniseLine();
  const login = await soon(line, TIME_TO_RECOGNISE);
  if (login) return [{ page: await startByLine(login) }];
  return [hasPendingLink() ? { page: '/DashboardPage' } : { page: '/WelcomePage', data: line }];
}

/** After this (ms) the first page no longer waits. */
const TIME_TO_RECOGNISE = 2_000;

/** Over mobile data the operator may recognise the line. That is tried once: who signs out stays signed out. */
async function recogniseLine(): Promise<ResponseLogin | undefined> {
  if (hasSignInLink() || session.isVoreAuthenticated || getConnectivityType() !== 'mobile') return;
  const settings = await globalSettings(true);
  if (settings.unwrapOr(undefined)?.isDedudActivated === true) return (await authDedud()).unwrapOr(undefined);
}
