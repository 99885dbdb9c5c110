import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { accepts } from '@/navigation/accepts';
import { registerRoutes } from '@/navigation/routes';

declare module '@/navigation/routes' {
  interface Routes {
    '/PaymentMethodChoicePagePath': Route<ArgumentsDataScreen>;
    '/myConsumptionPage': Route<ArgumentsDataScreen>;
    '/MyLineOfferDetailsPagePath': Route<ArgumentsDataScreen>;
    '/MoreFeaturesPage': Route<ArgumentsDataScreen>;
    '/myTransactionPage': Route<ArgumentsDataScreen>;
    '/HistoryListPagePath': Route<ArgumentsDataScreen>;
  }
}

const pages = () => import('./line-pages');

const linePage = (name: keyof Awaited<ReturnType<typeof pages>>) => ({
  page: async () => ({ default: (await pages())[name] }),
  accepts: accepts.args,
});

registerRoutes({
  '/PaymentMethodChoicePagePath': { ...linePage('PaymentMethodePage'), name: 'PaymentMethodsPageRoute' },
  '/myConsumptionPage': { ...linePage('MyConsumptionPage'), name: 'MyConsumptionPageRoute' },
  '/MyLineOfferDetailsPagePath': linePage('MyLineOfferDetailsPage'),
  '/MoreFeaturesPage': linePage('MoreFeaturesPage'),
  '/myTransactionPage': { ...linePage('MyTransactionPage'), name: 'MyTransactionPageRoute' },
  '/HistoryListPagePath': { ...linePage('HistoryPage'), name: 'HistoryListPagePathRouteName' },
});
