import { checkReferral, updateLanguage } from '@/api/account';
import { restoreCodeCopy } from '@/api/biometric-unlock';
import { getAllTemplate } from '@/api/pages';
import { endSession, remember, session } from '@/api/session';
import { appBloc } from '@/app-state/app-bloc';
import { firstPageAfterSignIn } from '@/app-state/page-after-sign-in';
import { identify } from '@/core/analytics';
import { clearResponseCache } from '@/core/response-cache';
import { checkLangSupportedApp, settings } from '@/core/settings';
import { isBlank } from '@/core/text';
import { navigate } from '@/navigation/navigate';
import type { ResponseLogin } from './sign-in-api';
import { trackSignIn } from './sign-in-events';

/** Makes this device the customer's own. */
export async function startSession(login: ResponseLogin): Promise<void> {
  const { access_token, refresh_token, msisdn, lang, collectData = true, showCollectDataBS = false } = login;
  // Another window may have signed somebody else in meanwhile.
  if (session.token && session.msisdn !== msisdn) await endSession();
  const isFirstSignIn = !session.firstLaunch;
  const { language, hasChosenLanguage } = session;
  if (!hasChosenLanguage && !isBlank(lang)) await appBloc.setLanguage(checkLangSupportedApp(lang));
  await clearResponseCache();
  await remember({
    token: access_token,
    refreshToken: refresh_token,
    msisdn,
    user: {
      userName: isBlank(login.userName) ? msisdn : login.userName,
      name: isBlank(login.name) ? msisdn : login.name,
      firstName: login.firstName,
      lastName: login.lastName,
      email: login.email,
      gender: login.gender,
      avatar: login.avatar,
      mainMsisdn: msisdn,
      refreshToken: refresh_token,
      dataCollect: collectData,
      showCollectDataBS,
    },
    // A guest's templates are not a customer's: the first page waits for the new ones.
    templates: undefined,
    collectData,
    showBottomSheetCollectData: showCollectDataBS,
    // From now on the line is recognised only when the customer asks for it: who signs out stays signed out.
    isVoreAuthenticated: true,
    firstLaunch: true,
    hasChosenLanguage: undefined,
    codeAskedFor: undefined,
    codeSentAt: undefined,
  });
  if (hasChosenLanguage && lang !== language) void updateLanguage(language);
  restoreCodeCopy();
  identify(msisdn, { tenantId: settings.tenantId });
  trackSignIn('User Signed In', { organism_type: 'org_sticked_buttons' });
  if (isFirstSignIn) void checkReferral({ msisdn, isNewConnection: true });
}

/** Signs in whom the operator has recognised by the line, and gives the page to open. Nobody has tapped anything for it. */
export async function startByLine(login: ResponseLogin) {
  await startSession(login);
  void getAllTemplate();
  return firstPageAfterSignIn();
}

/** What the pages of this feature do once the server has accepted somebody. */
export async function enterApp(login: ResponseLogin): Promise<void> {
  await startSession(login);
  void getAllTemplate().then((templates) =>
    trackSignIn(templates.isOk() ? 'Get Template After Signing In' : 'Failed Get Template After Signing In'),
  );
  navigate(firstPageAfterSignIn());
}
