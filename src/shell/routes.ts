import type { PageRoutes } from '@/navigation/routes';

const serverTab = (name: 'MyLinePage' | 'MarketPlacePage') => ({
  page: async () => ({ default: (await import('./server-tabs'))[name] }),
});

export const shellRoutes: PageRoutes = {
  '/Splash': { page: () => import('./splash-page') },
  '/DashboardPage': { page: () => import('./dashboard-page') },
  // A feature that registers its own page for the tab takes its place.
  '/MyLinePage': serverTab('MyLinePage'),
  '/MarketPlacePage': serverTab('MarketPlacePage'),
};
