import { registerRoutes } from '@/navigation/routes';

registerRoutes({
  '/PayMerchantPagePath': {
    page: () => import('./pay-merchant-page'),
    pages: {
      '/PayMerchantScanCodePagePath': { page: () => import('./pay-merchant-scan-code-page') },
      '/PayMerchantEnterAmountPagePath': { page: () => import('./pay-merchant-enter-amount-page') },
    },
  },
});
