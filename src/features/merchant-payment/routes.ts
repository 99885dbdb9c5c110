import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { walletCustomers } from '@/navigation/accepts';
import { registerInAppScreens } from '@/navigation/in-app-screens';
import { pagesOnTop } from '@/navigation/router/router';
import { registerRoutes } from '@/navigation/routes';

declare module '@/navigation/routes' {
  interface Routes {
    '/PayMerchantPagePath': Route<ArgumentsDataScreen>;
    '/PayMerchantScanCodePagePath': Route;
    '/PayMerchantEnterAmountPagePath': Route<ArgumentsDataScreen | undefined>;
    '/PayMerchantFromPartnerPagePath': Route<ArgumentsDataScreen>;
    '/QrCodeDynamicPagePath': Route;
    '/QrCodeDynamicWithTogglePagePath': Route;
    '/WalletQrCodePage': Route;
  }
}

const FLOW = '/PayMerchantPagePath';
const AMOUNT = '/PayMerchantEnterAmountPagePath';
const isFlowOnTop = () => pagesOnTop()[0] === FLOW;

registerRoutes({
  '/PayMerchantPagePath': {
    page: () => import('./pay-merchant-page'),
    accepts: walletCustomers.args,
    open: (data) => (isFlowOnTop() ? undefined : { page: FLOW, data }),
    pages: {
      '/PayMerchantScanCodePagePath': { page: () => import('./pay-merchant-scan-code-page') },
      '/PayMerchantEnterAmountPagePath': {
        page: () => import('./pay-merchant-enter-amount-page'),
        accepts: walletCustomers.optional(walletCustomers.args),
        open: (data = {}) =>
          isFlowOnTop() ? { page: AMOUNT, data } : { page: FLOW, data, inner: { page: AMOUNT, data } },
      },
    },
  },
  '/PayMerchantFromPartnerPagePath': {
    accepts: walletCustomers.args,
    open: (data) => ({ page: FLOW, data, inner: { page: AMOUNT } }),
  },
  '/QrCodeDynamicPagePath': {
    page: () => import('./qr-code-dynamic-page'),
    accepts: walletCustomers.nothing,
  },
  '/QrCodeDynamicWithTogglePagePath': {
    page: () => import('./qr-code-dynamic-with-toggle-page'),
    accepts: walletCustomers.nothing,
  },
  '/WalletQrCodePage': { page: () => import('./wallet-qr-code-page') },
});

const scanEnterAmount = () => import('./scan-enter-amount-page');
registerInAppScreens({
  PAY_MERCHANT_SCAN_ENTER_AMOUNT: scanEnterAmount,
  TRANSFER_MONEY_SCAN_ENTER_AMOUNT: scanEnterAmount,
});
