import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { walletCustomers } from '@/navigation/accepts';
import { pagesOf, registerRoutes } from '@/navigation/routes';

declare module '@/navigation/routes' {
  interface Routes {
    '/ServicePiPagePath': Route<ArgumentsDataScreen>;
    '/ServicePiOnboardPagePath': Route;
    '/ServicePiConfigPagePath': Route;
    '/ServicePiConnectPagePath': Route<ArgumentsDataScreen>;
    '/ListTransactionPiPagePath': Route<ArgumentsDataScreen>;
    '/TransferMoneyPiPagePath': Route<ArgumentsDataScreen>;
  }
}

const servicePages = pagesOf(() => import('./service-pages'));

registerRoutes({
  '/ServicePiPagePath': {
    page: servicePages('ServicePiMainPage'),
    accepts: walletCustomers.args,
    name: 'ServicePiPageRouteName',
    pages: {
      '/ServicePiOnboardPagePath': {
        page: servicePages('ServicePiOnboardPage'),
        name: 'ServicePiOnboardPageRouteName',
      },
      '/ServicePiConfigPagePath': {
        page: () => import('./config-page'),
        accepts: walletCustomers.nothing,
        name: 'ServicePiConfigPageRouteName',
      },
    },
  },
  '/ServicePiConnectPagePath': {
    page: servicePages('ServicePiConnectPage'),
    accepts: walletCustomers.args,
    name: 'ServicePiConnectPageRouteName',
  },
  '/ListTransactionPiPagePath': {
    page: servicePages('ListTransactionPage'),
    accepts: walletCustomers.args,
    name: 'ListTransactionPiPageRouteName',
  },
  '/TransferMoneyPiPagePath': {
    page: () => import('./transfer-page'),
    accepts: walletCustomers.args,
    name: 'TransferMoneyPiPageRouteName',
  },
});
