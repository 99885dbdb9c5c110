import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { accepts } from '@/navigation/accepts';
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
    accepts: accepts.args,
    name: 'ServicePiPageRouteName',
    pages: {
      '/ServicePiOnboardPagePath': {
        page: servicePages('ServicePiOnboardPage'),
        name: 'ServicePiOnboardPageRouteName',
      },
      '/ServicePiConfigPagePath': {
        page: () => import('./config-page'),
        accepts: accepts.nothing,
        name: 'ServicePiConfigPageRouteName',
      },
    },
  },
  '/ServicePiConnectPagePath': {
    page: servicePages('ServicePiConnectPage'),
    accepts: accepts.args,
    name: 'ServicePiConnectPageRouteName',
  },
  '/ListTransactionPiPagePath': {
    page: servicePages('ListTransactionPage'),
    accepts: accepts.args,
    name: 'ListTransactionPiPageRouteName',
  },
  '/TransferMoneyPiPagePath': {
    page: () => import('./transfer-page'),
    accepts: accepts.args,
    name: 'TransferMoneyPiPageRouteName',
  },
});
