import { registerInAppScreens } from '@/navigation/in-app-screens';
import { registerRoutes } from '@/navigation/routes';

registerRoutes({
  '/PayMerchantPagePath': {
    page: () => import('./pay-merchant-page'),
    pages: {
      '/PayMerchantScanCodePagePath': { page: () => import('./pay-merchant-scan-code-page') },
      '/PayMerchantEnterAmountPagePath': { page: () => import('./pay-merchant-enter-amount-page') },
    },
  },
  '/QrCodeDynamicPagePath': { page: () => import('./qr-code-dynamic-page') },
  '/QrCodeDynamicWithTogglePagePath': { page: () => import('./qr-code-dynamic-with-toggle-page') },
});

const scanEnterAmount = () => import('./scan-enter-amount-page');
registerInAppScreens({
  PAY_MERCHANT_SCAN_ENTER_AMOUNT: scanEnterAmount,
  TRANSFER_MONEY_SCAN_ENTER_AMOUNT: scanEnterAmount,
});
