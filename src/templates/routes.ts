import { isBlank, plainText } from '@/core/text';
import { ActionResponseDTO } from '@/entities/actions';
import type { AccessMode } from '@/entities/destination';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { accepts } from '@/navigation/accepts';
import { openBrowserTab } from '@/navigation/links/browser-tab';
import { navigate } from '@/navigation/navigate';
import { InnerPages } from '@/navigation/router/page-stack';
import { registerRoutes, type Target } from '@/navigation/routes';
import type { WebPageData } from './web-page/address-of';

declare module '@/navigation/routes' {
  interface Routes {
    '/BasicScreenPagePath': Route<ArgumentsDataScreen>;
    '/BasicBottomSheetPath': Route<ArgumentsDataScreen>;
    '/BasicBottomSheetRouterPath': Route<ArgumentsDataScreen>;
    '/BasicScreenPagePathChild': Route<ArgumentsDataScreen>;
    '/SubscriptionSuccessPage': Route<ActionResponseDTO>;
    '/TransactionBmSuccessPagePath': Route<ActionResponseDTO>;
    '/SubscriptionFailedPage': Route<ActionResponseDTO>;
    '/TransactionStatusPagePath': Route<ActionResponseDTO>;
    /** Tells whether access was granted. */
    '/AccessModeBottomSheetPagePath': Route<Partial<AccessMode>, boolean>;
    /** Is given the address of a picture. */
    '/FullScreenImagePage': Route<string>;
    '/InAppWebViewPage': Route<WebPageData, true>;
    '/WebViewPage': Route<WebPageData, true>;
    '/InAppBrowser': Route<WebPageData, true>;
    '/WebViewWithAuthorizationPagePath': Route<ArgumentsDataScreen, true>;
  }
}

const ACCESS = '/AccessModeBottomSheetPagePath';

const serverPages = () => import('./server-pages');
const basicScreen = {
  page: async () => ({ default: (await serverPages()).BasicScreen }),
  accepts: accepts.args,
};
const success = { page: () => import('./payment-result/payment-success-page'), accepts: accepts.answer };
const answerInBody = accepts.fromArgs(({ body = {} }) => ActionResponseDTO.safeParse(body).data);
const webPage = { accepts: accepts.fromArgs((args) => ({ arguments: args })), open: openWebPage };

registerRoutes({
  '/BasicScreenPagePath': basicScreen,
  '/BasicBottomSheetPath': {
    page: async () => ({ default: (await serverPages()).BasicBottomSheet }),
    as: 'sheet',
    height: 400,
    accepts: accepts.args,
  },
  '/BasicBottomSheetRouterPath': {
    page: async () => ({ default: InnerPages }),
    as: 'sheet',
    height: 400,
    accepts: accepts.args,
    open: (data) => ({
      page: '/BasicBottomSheetRouterPath',
      data,
      inner: { page: '/BasicScreenPagePathChild', data },
    }),
    pages: { '/BasicScreenPagePathChild': { ...basicScreen, name: 'BasicScreenPageChildRoute' } },
    hosts: ['/TransactionStatusPagePath'],
  },

  '/SubscriptionSuccessPage': success,
  '/TransactionBmSuccessPagePath': { ...success, name: 'TransactionBmSuccessRouteName' },
  '/SubscriptionFailedPage': {
    page: () => import('./payment-result/payment-failed-page'),
    accepts: accepts.answer,
  },
  '/TransactionStatusPagePath': {
    page: () => import('./payment-result/transaction-status-page'),
    accepts: (given) => accepts.answer(given) ?? answerInBody(given),
    name: 'TransactionStatusRoute',
  },

  '/AccessModeBottomSheetPagePath': {
    page: () => import('./access-mode-sheet'),
    as: 'sheet',
    // By name it only explains: no rule comes from outside.
    accepts: () => ({ data: {} }),
    open: (rule, onResult) => ({
      page: ACCESS,
      data: rule,
      // After a refusal it comes again and says why.
      onResult: (granted) =>
        granted ? onResult?.(true) : navigate(ACCESS, { mode: '', accessTo: rule.accessTo, enable: false }),
    }),
  },
  '/FullScreenImagePage': { page: () => import('./full-screen-image-page') },

  '/InAppWebViewPage': { ...webPage, page: () => import('./web-page/web-page') },
  '/WebViewPage': webPage,
  '/InAppBrowser': webPage,
  '/WebViewWithAuthorizationPagePath': {
    accepts: accepts.args,
    open: (data) => ({
      page: '/InAppWebViewPage',
      data: { arguments: data, access: isBlank(data.specificToken) ? 'customer' : 'specificToken' },
    }),
  },
});

/** In a tab of the browser, unless it is a payment's page, must know the customer or gets no tab. */
function openWebPage(data: WebPageData): Target | undefined {
  const { url, paymentStatus, body } = data.arguments;
  const staysInApp = data.access || (!isBlank(paymentStatus) && body?.screenData !== undefined);
  if (staysInApp || !(isBlank(url) || openBrowserTab(plainText(url))))
    return { page: '/InAppWebViewPage', data };
}
