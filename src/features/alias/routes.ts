import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { accepts } from '@/navigation/accepts';
import { registerRoutes } from '@/navigation/routes';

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

const servicePages = () => import('./service-pages');

registerRoutes({
  '/ServicePiPagePath': {
    page: servicePages,
    accepts: accepts.args,
    name: 'ServicePiPageRouteName',
    pages: {
      '/ServicePiOnboardPagePath': {
        page: async () => ({ default: (await servicePages()).ServicePiOnboardPage }),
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
    page: async () => ({ default: (await servicePages()).ServicePiConnectPage }),
    accepts: accepts.args,
    name: 'ServicePiConnectPageRouteName',
  },
  '/ListTransactionPiPagePath': {
    page: async () => ({ default: (await servicePages()).ListTransactionPage }),
    accepts: accepts.args,
    name: 'ListTransactionPiPageRouteName',
  },
  '/TransferMoneyPiPagePath': {
    page: () => import('./transfer-page'),
    accepts: accepts.args,
    name: 'TransferMoneyPiPageRouteName',
  },
});
