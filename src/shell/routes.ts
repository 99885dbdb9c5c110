import { registerRoutes } from '@/navigation/routes';

registerRoutes({
  '/Splash': { page: () => import('./splash-page') },
  '/DashboardPage': { page: () => import('./dashboard-page') },
});
