import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { customers } from '@/navigation/accepts';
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
  accepts: customers.args,
};

registerRoutes({
  '/ReferralMainPagePath': {
    page: steps('ReferralMainPage'),
    accepts: customers.args,
    pages: {
      '/ReferralPagePath': { page: steps('ReferralPage'), accepts: customers.nothing },
      '/ReferralSelectionPagePath': { page: () => import('./selection-page'), accepts: customers.args },
      '/ReferralContactSelectPagePath': {
        page: () => import('./contact-select-page'),
        accepts: customers.nothing,
      },
    },
  },
  '/ReferralContactPagePath': { page: lists('ReferralContactsPage'), accepts: customers.args },
  '/ReferralEarningsPagePath': { page: lists('ReferralEarningsPage'), accepts: customers.args },
  '/referralContactsFilterPagePath': filterSheet,
  '/referralEarningsFilterPagePath': filterSheet,
});
