import { registerRoutes } from '@/navigation/routes';

declare module '@/navigation/routes' {
  interface Routes {
    '/ImproveTavikPage': Route;
    '/AccessibleDataApplicationPage': Route;
    '/ContentFeaturesPage': Route;
  }
}

registerRoutes({
  '/ImproveTavikPage': { page: () => import('./improve-tavik-page'), as: 'sheet', height: 640 },
  '/AccessibleDataApplicationPage': {
    page: () => import('./accessible-data-application-page'),
    as: 'sheet',
    height: 720,
  },
  '/ContentFeaturesPage': { page: () => import('./content-features-page'), as: 'sheet', height: 720 },
});
