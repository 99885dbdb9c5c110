import { registerRoutes } from '@/navigation/routes';
import type { TransactionPendingEntity } from './pending-cash-outs';

declare module '@/navigation/routes' {
  interface Routes {
    '/WithdrawalConfirmationPage': Route<TransactionPendingEntity>;
  }
}

registerRoutes({
  '/WithdrawalConfirmationPage': {
    page: () => import('./withdrawal-confirmation-page'),
    name: 'WithdrawalConfirmationRoute',
  },
});
