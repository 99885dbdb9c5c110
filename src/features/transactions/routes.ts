import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { accepts } from '@/navigation/accepts';
import { registerInAppScreens } from '@/navigation/in-app-screens';
import { registerRoutes } from '@/navigation/routes';

declare module '@/navigation/routes' {
  interface Routes {
    '/TransactionsHistoryPagePath': Route<ArgumentsDataScreen>;
  }
}

registerRoutes({
  '/TransactionsHistoryPagePath': { page: () => import('./transaction-history-page'), accepts: accepts.args },
});
registerInAppScreens({ Details_Transaction: () => import('./transaction-details-page') });
