import { registerRoutes } from '@/navigation/routes';

registerRoutes({ '/HomePage': { page: () => import('./home-page') } });
