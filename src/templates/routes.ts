import * as z from 'zod/mini';
import { isBlank, plainText } from '@/core/text';
import { ActionResponseDTO } from '@/entities/actions';
import { flag, opt, text } from '@/entities/codecs';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { anyone, customers } from '@/navigation/accepts';
import { openBrowserTab } from '@/navigation/links/browser-tab';
import { ledOutside } from '@/navigation/links/held';
import type { Refusal } from '@/navigation/page-access';
import { InnerPages } from '@/navigation/router/page-stack';
import { pagesOnTop } from '@/navigation/router/router';
import { pagesOf, registerRoutes, type Target } from '@/navigation/routes';
import { isWebPayment } from '@/payments/meaning';
import type { PlayerProps } from './video/video-player';
import type { WebPageData } from './web-page/address-of';

declare module '@/navigation/routes' {
  interface Routes {
    '/BasicScreenPagePath': Route<ArgumentsDataScreen>;
    '/BasicBottomSheetPath': Route<ArgumentsDataScreen>;
    '/BasicBottomSheetRouterPath': Route<ArgumentsDataScreen>;
    '/BasicScreenPagePathChild': Route<ArgumentsDataScreen>;
    /** `body` is the whole request of the server's recap. */
    '/RecapSubscriptionPage': Route<ArgumentsDataScreen>;
    /** Carries out `action`, and tells when that is done, or may be; `body` may hold its texts. */
    '/VerifySecretCodePagePath': Route<ArgumentsDataScreen, 'spent'>;
    '/SubscriptionSuccessPage': Route<ActionResponseDTO>;
    '/TransactionBmSuccessPagePath': Route<ActionResponseDTO>;
    '/SubscriptionFailedPage': Route<ActionResponseDTO>;
    '/TransactionStatusPagePath': Route<ActionResponseDTO>;
    '/TransactionReceiptPagePath': Route<ArgumentsDataScreen>;
    '/MyTransactionReceipPagePath': Route<ArgumentsDataScreen>;
    '/MyFavouritesPagePath': Route<ArgumentsDataScreen>;
    /** Tells that access is granted; not yet, where a guest goes to sign in. */
    '/AccessModeBottomSheetPagePath': Route<Refusal, boolean>;
    /** Is given the address of a picture. */
    '/FullScreenImagePage': Route<string>;
    '/FullScreenMediaPage': Route<PlayerProps>;
    '/FullScreenStoryPage': Route<Stories>;
    '/PdfPagePath': Route<ArgumentsDataScreen>;
    /** Is given the key of a kept document. */
    '/DownloadedFilePage': Route<string>;
    '/termsAndConditionsPagePath': Route<ArgumentsDataScreen | undefined>;
    '/InAppWebViewPage': Route<WebPageData, true>;
    '/WebViewPage': Route<WebPageData, true>;
    '/InAppBrowser': Route<WebPageData, true>;
    '/WebViewWithAuthorizationPagePath': Route<ArgumentsDataScreen, true>;
  }
}

const Picture = z.object({ value: opt(text) });
const Media = z.object({ autoPlay: flag, backgroundThumbnail: opt(Picture) });
const Stories = z.object({
  listStories: z.array(
    z.object({ itemId: opt(text), title: opt(text), url: opt(text), items: opt(z.array(Picture)) }),
  ),
  index: z.int(),
  isFromDeepLink: flag,
});
type Stories = z.output<typeof Stories>;

const CODE_PAGE = '/VerifySecretCodePagePath';

const screens = pagesOf(() => import('./basic-screen'));
const pdfPages = pagesOf(() => import('./pdf/pdf-page'));
const basicScreen = {
  page: screens('BasicScreen'),
  accepts: anyone.args,
};
const success = { page: () => import('./payment-result/payment-success-page'), accepts: anyone.answer };
const answerInBody = anyone.fromArgs(({ body = {} }) => ActionResponseDTO.safeParse(body).data);
const webPage = { accepts: anyone.fromArgs((args) => ({ arguments: args })), open: openWebPage };

registerRoutes({
  '/BasicScreenPagePath': basicScreen,
  '/BasicBottomSheetPath': {
    page: screens('BasicBottomSheet'),
    as: 'sheet',
    height: 400,
    accepts: anyone.args,
  },
  '/BasicBottomSheetRouterPath': {
    page: async () => ({ default: InnerPages }),
    as: 'sheet',
    height: 400,
    accepts: anyone.args,
    open: (data) => ({
      page: '/BasicBottomSheetRouterPath',
      data,
      inner: { page: '/BasicScreenPagePathChild', data },
    }),
    pages: {
      '/BasicScreenPagePathChild': {
        ...basicScreen,
        name: 'BasicScreenPageChildRoute',
        open: (data) => ({
          page: pagesOnTop().includes('/BasicBottomSheetRouterPath')
            ? '/BasicScreenPagePathChild'
            : '/BasicScreenPagePath',
          data,
        }),
      },
    },
    hosts: ['/TransactionStatusPagePath'],
  },

  '/RecapSubscriptionPage': { page: () => import('./recap-page'), accepts: anyone.args },
  '/VerifySecretCodePagePath': {
    page: () => import('./verify-secret-code/verify-secret-code-page'),
    accepts: anyone.args,
    name: 'VerifySecretCodePageRouteName',
    // A double tap opens it once.
    open: (data) => (pagesOnTop().includes(CODE_PAGE) ? undefined : { page: CODE_PAGE, data }),
  },
  '/SubscriptionSuccessPage': success,
  '/TransactionBmSuccessPagePath': { ...success, name: 'TransactionBmSuccessRouteName' },
  '/SubscriptionFailedPage': {
    page: () => import('./payment-result/payment-failed-page'),
    accepts: anyone.answer,
  },
  '/TransactionStatusPagePath': {
    page: () => import('./payment-result/transaction-status-page'),
    accepts: anyone.as((given) => anyone.answer(given) ?? answerInBody(given)),
    name: 'TransactionStatusRoute',
  },
  '/TransactionReceiptPagePath': {
    page: pagesOf(() => import('./receipt-page'))('WalletReceiptPage'),
    accepts: anyone.args,
    name: 'TransactionReceiptRouteName',
  },
  '/MyTransactionReceipPagePath': {
    page: pagesOf(() => import('./receipt-page'))('AccountReceiptPage'),
    accepts: anyone.args,
  },
  '/MyFavouritesPagePath': {
    page: () => import('./my-favorites-page'),
    accepts: customers.args,
    name: 'MyFavoritesPageRoute',
  },

  '/AccessModeBottomSheetPagePath': {
    page: () => import('./access-mode-sheet'),
    as: 'sheet',
    // By name it only explains: no rule comes from outside.
    accepts: anyone.as(() => ({ data: {} })),
  },
  '/FullScreenImagePage': { page: () => import('./full-screen-image-page') },
  '/FullScreenMediaPage': {
    page: () => import('./video/media-page'),
    accepts: anyone.fromArgs(({ itemId, body }) => {
      const { autoPlay, backgroundThumbnail } = Media.safeParse(body).data ?? {};
      return { urlVideo: plainText(itemId), autoPlay, background: backgroundThumbnail?.value };
    }),
  },
  '/FullScreenStoryPage': {
    page: () => import('./stories/story-page'),
    accepts: anyone.fromArgs(({ body }) => Stories.safeParse(body).data),
  },
  '/PdfPagePath': { page: pdfPages('PdfPage'), accepts: anyone.args, name: 'PdfPageRouteName' },
  '/DownloadedFilePage': { page: pdfPages('DownloadedFilePage') },
  '/termsAndConditionsPagePath': {
    page: () => import('./terms-page'),
    accepts: anyone.args,
    name: 'TermsAndConditionPageRouteName',
  },

  '/InAppWebViewPage': { ...webPage, page: () => import('./web-page/web-page') },
  '/WebViewPage': webPage,
  '/InAppBrowser': webPage,
  '/WebViewWithAuthorizationPagePath': {
    accepts: anyone.args,
    open: (data) => ({
      page: '/InAppWebViewPage',
      data: { arguments: data, access: isBlank(data.specificToken) ? 'customer' : 'specificToken' },
    }),
  },
});

/** In a tab of the browser, unless it is a payment's page, must know the customer or gets no tab. */
function openWebPage(data: WebPageData): Target | undefined {
  const { url } = data.arguments;
  const staysInApp = data.access || isWebPayment(data.arguments);
  if (staysInApp || !(isBlank(url) || openBrowserTab(url))) return { page: '/InAppWebViewPage', data };
  ledOutside();
}
