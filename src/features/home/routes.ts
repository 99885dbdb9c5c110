import { registerRoutes } from '@/navigation/routes';

declare module '@/navigation/routes' {
  interface Routes {
    '/HomePage': Route;
  }
}

registerRoutes({ '/HomePage': { page: () => import('./home-page') } });
