import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { accepts } from '@/navigation/accepts';
import { pagesOf, registerRoutes } from '@/navigation/routes';

declare module '@/navigation/routes' {
  interface Routes {
    '/ReferralMainPagePath': Route<ArgumentsDataScreen>;
    '/ReferralPagePath': Route;
    '/ReferralSelectionPagePath': Route<ArgumentsDataScreen>;
    '/ReferralContactSelectPagePath': Route;
    '/ReferralContactPagePath': Route<ArgumentsDataScreen>;
    '/ReferralEarningsPagePath': Route<ArgumentsDataScreen>;
    '/referralContactsFilterPagePath': Route<ArgumentsDataScreen>;
    '/referralEarningsFilterPagePath': Route<ArgumentsDataScreen>;
  }
}

const steps = pagesOf(() => import('./referral-pages'));
const lists = pagesOf(() => import('./list-pages'));
const filterSheet = {
  page: lists('FilterPage'),
  as: 'sheet' as const,
  height: 400,
  accepts: accepts.args,
};

registerRoutes({
  '/ReferralMainPagePath': {
    page: steps('ReferralMainPage'),
    accepts: accepts.args,
    pages: {
      '/ReferralPagePath': { page: steps('ReferralPage'), accepts: accepts.nothing },
      '/ReferralSelectionPagePath': { page: () => import('./selection-page'), accepts: accepts.args },
      '/ReferralContactSelectPagePath': {
        page: () => import('./contact-select-page'),
        accepts: accepts.nothing,
      },
    },
  },
  '/ReferralContactPagePath': { page: lists('ReferralContactsPage'), accepts: accepts.args },
  '/ReferralEarningsPagePath': { page: lists('ReferralEarningsPage'), accepts: accepts.args },
  '/referralContactsFilterPagePath': filterSheet,
  '/referralEarningsFilterPagePath': filterSheet,
});
