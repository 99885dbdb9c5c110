import type { SelfSubscriptionEntity } from '@/entities/customer-record';
import { customers } from '@/navigation/accepts';
import { pagesOf, registerRoutes } from '@/navigation/routes';

declare module '@/navigation/routes' {
  interface Routes {
    /** Is told whether the customer has a line of ours. */
    '/SelfSubscriptionPagePath': Route<boolean | undefined>;
    '/SelfSubscriptionMyInformationsPagePath': Route;
    '/SelfSubscriptionMyIdDetailsPagePath': Route;
    '/SelfSubscriptionMyIdTypesPagePath': Route;
    '/SelfSubscriptionAccessCameraPagePath': Route;
    '/SelfSubscriptionVerifyPicPagePath': Route;
    '/SelfSubscriptionVerifyOtpPagePath': Route;
    '/SelfSubscriptionSignaturePagePath': Route;
    /** True after a failure, which can be tried again; not for whoever has refused the contract. */
    '/SelfSubscriptionContinueToTheBranchPagePath': Route<true | undefined>;
    '/SelfSubscriptionSuccessPagePath': Route;
    '/SelfSubscriptionEchecPagePath': Route;
    '/CompleteTheFormPage': Route<SelfSubscriptionEntity['limitedWalletBalance'], 'complete' | 'ignore'>;
    /** Is given the terms as HTML. */
    '/SelfSubscriptionTermsPage': Route<string>;

    /** `updatePinPadDefault`: the keypad has sent a customer who never changed their code. */
    '/SelfSubscriptionCreatePinPadPagePath': Route<{ updatePinPadDefault: boolean } | undefined>;
    '/SelfSubscriptionFinalStepPagePath': Route;
    '/SelfSubscriptionEnterNewSecretCodePagePath': Route;
    '/SelfSubscriptionConfirmNewSecretCodePagePath': Route;
    '/SelfSubscriptionChangeSecretSuccessPagePath': Route;
  }
}

const documentPages = pagesOf(() => import('./document-pages'));
const outcomePages = pagesOf(() => import('./outcome-pages'));
const codePages = pagesOf(() => import('./first-secret-code-pages'));
const step = { accepts: customers.nothing };

registerRoutes({
  '/SelfSubscriptionPagePath': {
    page: () => import('./self-subscription-page'),
    accepts: customers.optional(customers.flag),
    pages: {
      '/SelfSubscriptionMyInformationsPagePath': { page: () => import('./my-information-page') },
      '/SelfSubscriptionMyIdDetailsPagePath': { ...step, page: () => import('./id-details-page') },
      '/SelfSubscriptionMyIdTypesPagePath': { ...step, page: documentPages('MyIdPage') },
      '/SelfSubscriptionAccessCameraPagePath': { ...step, page: () => import('./camera-page') },
      '/SelfSubscriptionVerifyPicPagePath': { ...step, page: documentPages('VerifyPicPage') },
      '/SelfSubscriptionVerifyOtpPagePath': { ...step, page: () => import('./verify-otp-page') },
      '/SelfSubscriptionSignaturePagePath': { ...step, page: () => import('./signature-page') },
      '/SelfSubscriptionContinueToTheBranchPagePath': {
        ...step,
        page: outcomePages('ContinueToTheBranchPage'),
      },
      '/SelfSubscriptionSuccessPagePath': { ...step, page: outcomePages('SuccessPage') },
      '/SelfSubscriptionEchecPagePath': { ...step, page: outcomePages('EchecPage') },
    },
  },
  '/CompleteTheFormPage': { page: () => import('./complete-the-form-sheet'), as: 'sheet' },
  '/SelfSubscriptionTermsPage': { page: () => import('./terms') },

  '/SelfSubscriptionCreatePinPadPagePath': {
    page: codePages('CreatePinPanPage'),
    accepts: customers.as((given) => ({
      data: { updatePinPadDefault: Object(given).updatePinPadDefault === true },
    })),
    name: 'SelfSubscriptionCreatePinPadPageRouteName',
    pages: {
      '/SelfSubscriptionFinalStepPagePath': { ...step, page: codePages('WelcomeCreatePinPanPage') },
      '/SelfSubscriptionEnterNewSecretCodePagePath': {
        ...step,
        page: codePages('FirstSecretCode'),
        name: 'SelfSubscriptionEnterNewSecretCodeCreatePathRoute',
      },
      '/SelfSubscriptionConfirmNewSecretCodePagePath': {
        ...step,
        page: codePages('RepeatFirstSecretCode'),
        name: 'SelfSubscriptionConfirmNewSecretCodePagePathRoute',
      },
    },
  },
  '/SelfSubscriptionChangeSecretSuccessPagePath': {
    ...step,
    page: codePages('FirstSecretCodeSet'),
    name: 'SelfSubscriptionChangeSecretSuccessPagePathRoute',
  },
});
