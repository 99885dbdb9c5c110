import type { PinPad } from '@/entities/destination';
import { customers, walletCustomers } from '@/navigation/accepts';
import { pagesOf, registerRoutes } from '@/navigation/routes';
import type { DataPinPadCallback } from '@/templates/pin-pad/code-fields';

declare module '@/navigation/routes' {
  interface Routes {
    /** Tells the code, or an empty record when the customer went back, but not when a link has led them away. */
    '/PinPadPagePath': Route<Partial<PinPad>, Partial<DataPinPadCallback>>;
    '/ChangeMySecretCodePagePath': Route;
    '/WelcomeChangeSecretCodePagePath': Route;
    '/EnterSecretCodePagePath': Route;
    '/EnterNewSecretCodePagePath': Route;
    '/ConfirmNewSecretCodePagePath': Route;
    '/ChangeSecretSuccessPagePath': Route;
    /** Is told why. */
    '/ChangeSecretEchecPagePath': Route<string>;
    '/AuthBiometricsPagePagePath': Route;
    /** Tells when it is switched on. */
    '/ActivateBiometricsPath': Route<undefined, void>;
    /** Tells when the customer declines. */
    '/BiometricsAuthBottomSheetPath': Route<undefined, void>;
  }
}

const changeSteps = pagesOf(() => import('./change-steps'));
const changeOutcomes = pagesOf(() => import('./change-outcomes'));

registerRoutes({
  '/PinPadPagePath': { page: () => import('./pin-pad-route'), name: 'PinPadPageRouteName' },
  '/ChangeMySecretCodePagePath': {
    page: () => import('./change-my-secret-code-page'),
    accepts: walletCustomers.nothing,
    name: 'ChangeMySecretCodePagePathRoute',
    pages: {
      '/WelcomeChangeSecretCodePagePath': {
        page: changeSteps('WelcomeChangeSecretCode'),
        name: 'WelcomeChangeSecretCodePagePathRoute',
      },
      '/EnterSecretCodePagePath': {
        page: changeSteps('EnterSecretCode'),
        accepts: walletCustomers.nothing,
        name: 'EnterSecretCodePagePathRoute',
      },
      '/EnterNewSecretCodePagePath': {
        page: changeSteps('EnterNewSecretCode'),
        accepts: walletCustomers.nothing,
        name: 'EnterNewSecretCodePagePathRoute',
      },
      '/ConfirmNewSecretCodePagePath': {
        page: changeSteps('ConfirmNewSecretCode'),
        accepts: walletCustomers.nothing,
        name: 'ConfirmNewSecretCodePagePathRoute',
      },
    },
  },
  // Outside the flow, so that nobody gets back into it.
  '/ChangeSecretSuccessPagePath': {
    page: changeOutcomes('ChangeSecretSuccessPage'),
    accepts: walletCustomers.nothing,
    name: 'ChangeSecretSuccessPagePathRoute',
  },
  '/ChangeSecretEchecPagePath': {
    page: changeOutcomes('ChangeSecretEchecPage'),
    accepts: walletCustomers.text,
    name: 'ChangeSecretEchecPagePathRoute',
  },
  '/AuthBiometricsPagePagePath': {
    page: () => import('./auth-biometrics-page'),
    accepts: customers.nothing,
    name: 'AuthBiometricsPageRoute',
  },
  '/ActivateBiometricsPath': { page: () => import('./activate-biometrics-page') },
  '/BiometricsAuthBottomSheetPath': { page: () => import('./biometrics-offer'), as: 'sheet', height: 600 },
});
