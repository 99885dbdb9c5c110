import { anyone } from '@/navigation/accepts';
import { popToRoot, replaceAll } from '@/navigation/navigate';
import { closeTopPage } from '@/navigation/router/router';
import { registerRoutes } from '@/navigation/routes';

declare module '@/navigation/routes' {
  interface Routes {
    '/Splash': Route;
    '/DashboardPage': Route;
    '/NotificationPath': Route;
    '/AppRefresh': Route;
    '/back': Route;
    '/backToRoot': Route;
    /** Follows a link over the page that it stands on. */
    '/DeepLink': Route<string>;
  }
}

registerRoutes({
  '/Splash': { page: () => import('./splash-page') },
  '/DashboardPage': {
    page: () => import('./dashboard-page'),
    accepts: anyone.nothing,
    open: () => void replaceAll('/DashboardPage'),
  },
  '/NotificationPath': {
    page: () => import('./notifications-page'),
    accepts: anyone.nothing,
    name: 'NotificationPageRoute',
  },
  '/AppRefresh': { accepts: anyone.nothing, open: () => void replaceAll('/Splash') },
  '/back': { accepts: anyone.nothing, open: () => void closeTopPage() },
  '/backToRoot': { accepts: anyone.nothing, open: () => void popToRoot() },
  '/DeepLink': {
    accepts: anyone.text,
    open: (link) =>
      void import('@/navigation/links/follow-link').then(({ openPageLink }) => openPageLink(link)),
  },
});
