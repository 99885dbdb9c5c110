import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { anyone, customers } from '@/navigation/accepts';
import { pagesOf, registerRoutes } from '@/navigation/routes';

declare module '@/navigation/routes' {
  interface Routes {
    '/AccountTab': Route;
    '/MyInformationsPage': Route;
    /** Tells the name of the chosen picture. */
    '/changeAvatarPage': Route<undefined, string>;
    '/MyBrivonMoneyPage': Route;
    '/MyFavoritesChoicePath': Route;
    '/PurchasePage': Route;
    '/MyServices': Route<ArgumentsDataScreen>;
    '/MyGaminCornerPagePath': Route<ArgumentsDataScreen>;
    '/SettingsPage': Route;
    '/LanguagePage': Route;
    '/themePagePath': Route;
    '/MainAboutPage': Route;
    '/TrustBadgePagePath': Route;
    '/LegalTextPage': Route<{ title: string; html: string }>;
    '/RatingPage': Route;
    /** Is given the link to the app. */
    '/SharePagePath': Route<string | undefined>;
    '/LogRemotePage': Route;
  }
}

const serverPages = pagesOf(() => import('./server-pages'));
const aboutPages = pagesOf(() => import('./about-pages'));

registerRoutes({
  '/AccountTab': { page: () => import('./account-page'), accepts: anyone.nothing },
  '/MyInformationsPage': { page: () => import('./my-information-page'), accepts: customers.nothing },
  '/changeAvatarPage': { page: () => import('./change-avatar-page'), accepts: customers.nothing },
  '/MyBrivonMoneyPage': {
    page: () => import('./my-brivon-money-page'),
    ownData: true,
    accepts: customers.nothing,
  },

  '/MyFavoritesChoicePath': {
    page: serverPages('MyFavoritesChoicePage'),
    accepts: customers.nothing,
    name: 'MyFavoritesChoicePageRoute',
  },
  '/PurchasePage': { page: serverPages('PurchasesPage'), accepts: customers.nothing },
  '/MyServices': { page: serverPages('MyServicePage'), accepts: customers.args, name: 'MyServicesPageRoute' },
  '/MyGaminCornerPagePath': { page: serverPages('MyGamingCornerPage'), accepts: customers.args },

  '/SettingsPage': { page: () => import('./settings-page'), accepts: customers.nothing },
  '/LanguagePage': { page: () => import('./language-page'), accepts: customers.nothing },
  '/themePagePath': {
    page: () => import('./theme-page'),
    accepts: anyone.nothing,
    name: 'ThemePageRouteName',
  },
  '/MainAboutPage': { page: aboutPages('MainAboutPage'), accepts: customers.nothing },
  '/TrustBadgePagePath': {
    page: aboutPages('TrustBadgePage'),
    accepts: anyone.nothing,
    name: 'TrustBadgePageRouteName',
  },
  '/LegalTextPage': { page: aboutPages('LegalTextPage') },

  '/RatingPage': { page: () => import('./rating-page'), accepts: anyone.nothing },
  '/SharePagePath': {
    page: () => import('./share-page'),
    accepts: anyone.optional(anyone.text),
  },
  '/LogRemotePage': { page: () => import('./log-remote-page'), accepts: anyone.nothing },
});
