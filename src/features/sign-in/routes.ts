import { registerRoutes } from '@/navigation/routes';

registerRoutes({
  '/WelcomePage': { page: () => import('./welcome-page') },
  '/VerifyPhoneNumberPage': { page: () => import('./verify-phone-number-page') },
  '/verifyCodeOTPPage': { page: () => import('./verify-code-page') },
});
