import { registerInAppScreens } from '@/navigation/in-app-screens';
import { registerRoutes } from '@/navigation/routes';

registerRoutes({
  '/TransactionsHistoryPagePath': { page: () => import('./transaction-history-page') },
});
registerInAppScreens({ Details_Transaction: () => import('./transaction-details-page') });
