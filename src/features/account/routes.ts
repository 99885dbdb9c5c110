import { accepts } from '@/navigation/accepts';
import { registerRoutes } from '@/navigation/routes';

declare module '@/navigation/routes' {
  interface Routes {
    '/AccountTab': Route;
    '/SettingsPage': Route;
    '/LanguagePage': Route;
    '/themePagePath': Route;
  }
}

registerRoutes({
  '/AccountTab': { page: () => import('./account-page'), accepts: accepts.nothing },
  '/SettingsPage': { page: () => import('./settings-page'), accepts: accepts.nothing },
  '/LanguagePage': { page: () => import('./language-page'), accepts: accepts.nothing },
  '/themePagePath': {
    page: () => import('./theme-page'),
    accepts: accepts.nothing,
    name: 'ThemePageRouteName',
  },
});
