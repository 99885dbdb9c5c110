import { registerRoutes } from '@/navigation/routes';

const changeSteps = () => import('./change-steps');
const changeOutcomes = () => import('./change-outcomes');

registerRoutes({
  '/PinPadPagePath': { page: () => import('./pin-pad-route') },
  '/ChangeMySecretCodePagePath': {
    page: () => import('./change-my-secret-code-page'),
    pages: {
      '/WelcomeChangeSecretCodePagePath': {
        page: async () => ({ default: (await changeSteps()).WelcomeChangeSecretCode }),
      },
      '/EnterSecretCodePagePath': {
        page: async () => ({ default: (await changeSteps()).EnterSecretCode }),
      },
      '/EnterNewSecretCodePagePath': {
        page: async () => ({ default: (await changeSteps()).EnterNewSecretCode }),
      },
      '/ConfirmNewSecretCodePagePath': {
        page: async () => ({ default: (await changeSteps()).ConfirmNewSecretCode }),
      },
    },
  },
  // Outside the flow, so that nobody gets back into it.
  '/ChangeSecretSuccessPagePath': {
    page: async () => ({ default: (await changeOutcomes()).ChangeSecretSuccessPage }),
  },
  '/ChangeSecretEchecPagePath': {
    page: async () => ({ default: (await changeOutcomes()).ChangeSecretEchecPage }),
  },
  '/AuthBiometricsPagePagePath': { page: () => import('./auth-biometrics-page') },
  '/ActivateBiometricsPath': { page: () => import('./activate-biometrics-page') },
  '/BiometricsAuthBottomSheetPath': { page: () => import('./biometrics-offer'), as: 'sheet', height: 600 },
});
