import { anyone } from '@/navigation/accepts';
import { registerRoutes } from '@/navigation/routes';

declare module '@/navigation/routes' {
  interface Routes {
    '/SearchPagePath': Route;
  }
}

registerRoutes({
  '/SearchPagePath': {
    page: () => import('./search-page'),
    accepts: anyone.nothing,
    name: 'SearchPageRouteName',
  },
});
