import { registerRoutes } from '@/navigation/routes';

const serverPages = () => import('./server-pages');
const basicScreen = { page: async () => ({ default: (await serverPages()).BasicScreen }) };

registerRoutes({
  '/AccessModeBottomSheetPagePath': { page: () => import('./access-mode-sheet'), as: 'sheet' },
  '/BasicScreenPagePath': basicScreen,
  '/BasicBottomSheetPath': {
    page: async () => ({ default: (await serverPages()).BasicBottomSheet }),
    as: 'sheet',
    height: 400,
  },
  '/BasicBottomSheetRouterPath': {
    page: async () => ({ default: (await import('@/navigation/page-stack')).InnerPages }),
    as: 'sheet',
    height: 400,
    pages: { '/BasicScreenPagePathChild': basicScreen },
  },
});
