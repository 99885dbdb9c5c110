import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { anyone, walletCustomers } from '@/navigation/accepts';
import { preloadPage } from '@/navigation/router/page-view';
import { pagesOf, registerRoutes } from '@/navigation/routes';

declare module '@/navigation/routes' {
  interface Routes {
    '/MyWalletPage': Route;
    '/otherWalletAccountsPagePath': Route<ArgumentsDataScreen>;
    '/MyWalletTransactionPagePath': Route<ArgumentsDataScreen>;
    '/DevozeServicesByCategoryPagePath': Route<ArgumentsDataScreen>;
    '/MixteServiceChoicePagePath': Route<ArgumentsDataScreen>;
    '/WalletPayPath': Route<ArgumentsDataScreen>;
    '/EditFavoritePagePath': Route<ArgumentsDataScreen>;
    '/CustomizeFavoritesFilterPagePath': Route<ArgumentsDataScreen>;
  }
}

const servicePages = pagesOf(() => import('./service-pages'));

registerRoutes({
  '/MyWalletPage': {
    // With the keypad: before its code is there, it couldn't tell that the customer has gone back.
    page: async () => (await Promise.all([import('./my-wallet-page'), preloadPage('/PinPadPagePath')]))[0],
  },
  '/otherWalletAccountsPagePath': {
    page: () => import('./other-wallet-accounts-page'),
    as: 'sheet',
    height: 400,
    accepts: walletCustomers.args,
  },
  '/MyWalletTransactionPagePath': {
    page: servicePages('LastTransactionPage'),
    accepts: walletCustomers.args,
    name: 'MyWalletTransactionPagePathRouteName',
  },
  '/DevozeServicesByCategoryPagePath': {
    page: servicePages('DevozeServicesByCategoryPage'),
    accepts: walletCustomers.args,
    name: 'DevozeServicesByCategoryRoute',
  },
  '/MixteServiceChoicePagePath': {
    page: servicePages('MixteServiceChoicePage'),
    as: 'sheet',
    height: 450,
    accepts: anyone.args,
  },
  '/WalletPayPath': {
    page: () => import('./wallet-pay-page'),
    ownData: true,
    accepts: walletCustomers.args,
    name: 'WalletPayPageRouteName',
  },
  '/EditFavoritePagePath': {
    page: () => import('./edit-favorite-page'),
    ownData: true,
    accepts: walletCustomers.args,
  },
  '/CustomizeFavoritesFilterPagePath': {
    page: pagesOf(() => import('@/templates/filter-sheet'))('FavoritesFilterSheet'),
    as: 'sheet',
    height: 400,
    accepts: walletCustomers.args,
  },
});
