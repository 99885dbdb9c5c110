import { registerRoutes } from '@/navigation/routes';

registerRoutes({
  '/AccountTab': { page: () => import('./account-page') },
  '/SettingsPage': { page: () => import('./settings-page') },
  '/LanguagePage': { page: () => import('./language-page') },
  '/themePagePath': { page: () => import('./theme-page') },
});
