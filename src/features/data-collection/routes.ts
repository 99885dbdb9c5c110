import { registerRoutes } from '@/navigation/routes';

registerRoutes({
  '/ImproveTavikPage': { page: () => import('./improve-tavik-page'), as: 'sheet', height: 640 },
  '/AccessibleDataApplicationPage': {
    page: () => import('./accessible-data-application-page'),
    as: 'sheet',
    height: 720,
  },
});
