import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { accepts } from '@/navigation/accepts';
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
  '/AccountTab': { page: () => import('./account-page'), accepts: accepts.nothing },
  '/MyInformationsPage': { page: () => import('./my-information-page'), accepts: accepts.nothing },
  '/changeAvatarPage': { page: () => import('./change-avatar-page'), accepts: accepts.nothing },
  '/MyBrivonMoneyPage': {
    page: () => import('./my-brivon-money-page'),
    ownData: true,
    accepts: accepts.nothing,
  },

  '/MyFavoritesChoicePath': {
    page: serverPages('MyFavoritesChoicePage'),
    accepts: accepts.nothing,
    name: 'MyFavoritesChoicePageRoute',
  },
  '/PurchasePage': { page: serverPages('PurchasesPage'), accepts: accepts.nothing },
  '/MyServices': { page: serverPages('MyServicePage'), accepts: accepts.args, name: 'MyServicesPageRoute' },
  '/MyGaminCornerPagePath': { page: serverPages('MyGamingCornerPage'), accepts: accepts.args },

  '/SettingsPage': { page: () => import('./settings-page'), accepts: accepts.nothing },
  '/LanguagePage': { page: () => import('./language-page'), accepts: accepts.nothing },
  '/themePagePath': {
    page: () => import('./theme-page'),
    accepts: accepts.nothing,
    name: 'ThemePageRouteName',
  },
  '/MainAboutPage': { page: aboutPages('MainAboutPage'), accepts: accepts.nothing },
  '/TrustBadgePagePath': {
    page: aboutPages('TrustBadgePage'),
    accepts: accepts.nothing,
    name: 'TrustBadgePageRouteName',
  },
  '/LegalTextPage': { page: aboutPages('LegalTextPage') },

  '/RatingPage': { page: () => import('./rating-page'), accepts: accepts.nothing },
  '/SharePagePath': {
    page: () => import('./share-page'),
    accepts: accepts.optional(accepts.text),
  },
  '/LogRemotePage': { page: () => import('./log-remote-page'), accepts: accepts.nothing },
});
