import { registerRoutes } from '@/navigation/routes';

registerRoutes({ '/MyWalletPage': { page: () => import('./my-wallet-page') } });
