import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { anyone } from '@/navigation/accepts';
import { pagesOf, registerRoutes } from '@/navigation/routes';
import type { ShopLocator } from './shop-locator';

declare module '@/navigation/routes' {
  interface Routes {
    /** Is given whether the customer allows the use of their position; else it asks for that first. */
    '/ShopLocatorPagePath': Route<boolean | undefined>;
    '/CityBottomSheetPagePath': Route<ShopLocator>;
    '/ServiceBottomSheetPagePath': Route<ShopLocator>;
    '/StoreDetailsPagePath': Route<ArgumentsDataScreen>;
  }
}

const sheets = pagesOf(() => import('./filter-sheets'));

registerRoutes({
  '/ShopLocatorPagePath': {
    page: () => import('./shop-locator-page'),
    accepts: anyone.optional(anyone.flag),
  },
  '/CityBottomSheetPagePath': {
    page: sheets('CityBottomSheetPage'),
    as: 'sheet',
    height: 720,
    name: 'CityBottomSheetRoute',
  },
  '/ServiceBottomSheetPagePath': {
    page: sheets('ServiceBottomSheetPage'),
    as: 'sheet',
    height: 720,
    name: 'ServiceBottomSheetRoute',
  },
  '/StoreDetailsPagePath': { page: () => import('./store-details-page'), accepts: anyone.args },
});
