import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { anyone } from '@/navigation/accepts';
import { pagesOf, registerRoutes } from '@/navigation/routes';

declare module '@/navigation/routes' {
  interface Routes {
    '/HomePage': Route;
    '/EditFavoritePageDevuPath': Route<ArgumentsDataScreen>;
    '/EditServicesPageDevuPath': Route<ArgumentsDataScreen>;
    '/CustomizeFavoritesFilterPageDevuPath': Route<ArgumentsDataScreen>;
    /** `body` holds the blocks that it shows. */
    '/UsageDetailsSheetPagePath': Route<ArgumentsDataScreen>;
  }
}

const favoritesPages = pagesOf(() => import('./favorites-pages'));

registerRoutes({
  '/HomePage': { page: () => import('./home-page') },
  '/EditFavoritePageDevuPath': {
    page: favoritesPages('EditFavoritePage'),
    ownData: true,
    accepts: anyone.args,
  },
  '/EditServicesPageDevuPath': { page: favoritesPages('ServicePage'), ownData: true, accepts: anyone.args },
  '/CustomizeFavoritesFilterPageDevuPath': {
    page: pagesOf(() => import('@/templates/filter-sheet'))('FavoritesFilterSheet'),
    as: 'sheet',
    height: 400,
    accepts: anyone.args,
  },
  '/UsageDetailsSheetPagePath': {
    page: () => import('./usage-details-sheet'),
    as: 'sheet',
    accepts: anyone.args,
    name: 'UsageDetailsSheetRoute',
  },
});
