import { InnerPages } from '@/navigation/router/page-stack';
import { registerRoutes } from '@/navigation/routes';

const serverPages = () => import('./server-pages');
const basicScreen = { page: async () => ({ default: (await serverPages()).BasicScreen }) };
const success = { page: () => import('./payment-result/payment-success-page') };
const status = { page: () => import('./payment-result/transaction-status-page') };

registerRoutes({
  '/FullScreenImagePage': { page: () => import('./full-screen-image-page') },
  '/AccessModeBottomSheetPagePath': { page: () => import('./access-mode-sheet'), as: 'sheet' },
  '/SubscriptionSuccessPage': success,
  '/TransactionBmSuccessPagePath': success,
  '/SubscriptionFailedPage': { page: () => import('./payment-result/payment-failed-page') },
  '/TransactionStatusPagePath': status,
  '/InAppWebViewPage': { page: () => import('./web-page/web-page') },
  '/BasicScreenPagePath': basicScreen,
  '/BasicBottomSheetPath': {
    page: async () => ({ default: (await serverPages()).BasicBottomSheet }),
    as: 'sheet',
    height: 400,
  },
  '/BasicBottomSheetRouterPath': {
    page: async () => ({ default: InnerPages }),
    as: 'sheet',
    height: 400,
    pages: { '/BasicScreenPagePathChild': basicScreen, '/TransactionStatusPagePath': status },
  },
});
