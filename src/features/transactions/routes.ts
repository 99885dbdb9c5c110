import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { anyone } from '@/navigation/accepts';
import { registerInAppScreens } from '@/navigation/in-app-screens';
import { pagesOf, registerRoutes } from '@/navigation/routes';

declare module '@/navigation/routes' {
  interface Routes {
    '/TransactionsHistoryPagePath': Route<ArgumentsDataScreen>;
    '/filterTransactionsBottomSheetPagePath': Route<ArgumentsDataScreen>;
  }
}

registerRoutes({
  '/TransactionsHistoryPagePath': {
    page: () => import('./transaction-history-page'),
    ownData: true,
    accepts: anyone.args,
  },
  '/filterTransactionsBottomSheetPagePath': {
    page: pagesOf(() => import('@/templates/filter-sheet'))('TransactionFilterSheet'),
    as: 'sheet',
    height: 550,
    accepts: anyone.args,
    name: 'FilterTransactionsBottomSheetPageRoute',
  },
});
registerInAppScreens({ Details_Transaction: () => import('./transaction-details-page') });
