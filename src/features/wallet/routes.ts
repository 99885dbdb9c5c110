import { registerRoutes } from '@/navigation/routes';

registerRoutes({
  '/MyWalletPage': { page: () => import('./my-wallet-page') },
  '/otherWalletAccountsPagePath': {
    page: () => import('./other-wallet-accounts-page'),
    as: 'sheet',
    height: 400,
  },
});
