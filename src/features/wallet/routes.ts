import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { accepts } from '@/navigation/accepts';
import { registerRoutes } from '@/navigation/routes';

declare module '@/navigation/routes' {
  interface Routes {
    '/MyWalletPage': Route;
    '/otherWalletAccountsPagePath': Route<ArgumentsDataScreen>;
  }
}

registerRoutes({
  '/MyWalletPage': { page: () => import('./my-wallet-page') },
  '/otherWalletAccountsPagePath': {
    page: () => import('./other-wallet-accounts-page'),
    as: 'sheet',
    height: 400,
    accepts: accepts.args,
  },
});
