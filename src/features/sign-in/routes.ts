import { resetAccess } from '@/app-state/access';
import { anyone } from '@/navigation/accepts';
import { replaceAll } from '@/navigation/navigate';
import { closeTopPage } from '@/navigation/router/router';
import { registerRoutes } from '@/navigation/routes';
import type { ResponseLogin } from './sign-in-api';
import type { VerifyCodeData } from './verify-code-bloc';

declare module '@/navigation/routes' {
  interface Routes {
    /** Is told whose line the operator recognises, as soon as it says so. */
    '/WelcomePage': Route<Promise<ResponseLogin | undefined> | undefined>;
    /** Is told the code of a link whose owner isn't known yet. */
    '/VerifyPhoneNumberPage': Route<string | undefined>;
    '/verifyCodeOTPPage': Route<VerifyCodeData>;
    /** Starts over at the welcome page. */
    '/Auth': Route;
    /** Asks for the number in place of the page on top. */
    '/goToLogin': Route;
  }
}

registerRoutes({
  '/WelcomePage': { page: () => import('./welcome-page') },
  '/VerifyPhoneNumberPage': { page: () => import('./verify-phone-number-page'), accepts: anyone.nothing },
  '/verifyCodeOTPPage': { page: () => import('./verify-code-page') },
  '/Auth': {
    accepts: anyone.nothing,
    open() {
      resetAccess();
      replaceAll('/WelcomePage');
    },
  },
  '/goToLogin': {
    accepts: anyone.nothing,
    open() {
      closeTopPage();
      return { page: '/VerifyPhoneNumberPage' };
    },
  },
});
