import type { MyBillsScreenData } from '@/entities/bills';
import type { ArgumentsDataScreen as Args } from '@/entities/screen-arguments';
import { anyone, customers, lineCustomers, walletCustomers } from '@/navigation/accepts';
import { pagesOnTop } from '@/navigation/router/router';
import { pagesOf, registerRoutes, type Target } from '@/navigation/routes';

declare module '@/navigation/routes' {
  interface Routes {
    '/MyLinePage': Route;
    '/OtherLinesBottomSheetPagePath': Route<Args>;
    '/myConsumptionPage': Route<Args>;
    '/MyLineOfferDetailsPagePath': Route<Args>;
    '/MoreFeaturesPage': Route<Args>;
    '/myTransactionPage': Route<Args>;
    '/HistoryListPagePath': Route<Args>;
    '/filterBottomSheetPagePath': Route<Args>;
    '/PaymentMethodChoicePagePath': Route<Args>;

    '/ByPassMainPage': Route<Args>;
    '/ContactChoicePage': Route;
    '/PassSelectContactPagePath': Route;
    '/PassTypePage': Route<Args>;
    '/PassByCategoryPage': Route<Args>;
    '/BuyPassCategoryPathDeeplink': Route<Args>;

    '/DataPackageMainPage': Route<Args>;
    '/ContactChoiceBuyDataPage': Route;
    '/BuyDataSelectContactPagePath': Route;
    '/DataPackagePage': Route<Args>;

    '/TopUpMainPage': Route<Args>;
    '/TopUpContactChoicePage': Route;
    '/TopUpSelectContactPagePath': Route;
    '/TopUpTypesPage': Route<Args>;
    '/AmountChoicePage': Route<Args>;
    '/ScanCardPagePath': Route<Args>;
    '/TopUpTypesPageDeeplink': Route<Args>;

    /** Of the line's credit; money goes through "/MoneyTransferWalletPagePath". */
    '/MoneyTransfertPagePath': Route<Args>;
    '/MoneyTransferSelectContactPagePath': Route;
    '/MoneyTransfertAmountChoicePath': Route<Args>;

    '/SosPagePath': Route<Args>;
    '/SosCategoryPagePath': Route;
    '/CreditSosPagePath': Route<Args>;
    '/CreditSosDeeplinkPagePath': Route<Args>;

    '/MyBillsMainPage': Route<Args>;
    '/searchMyBillsPagePath': Route;
    '/PayMyBillsPagePath': Route<MyBillsScreenData>;
  }
}

const line = pagesOf(() => import('./line-pages'));
const purchase = pagesOf(() => import('./purchase-pages'));
const topUp = pagesOf(() => import('./top-up-pages'));
const transfer = pagesOf(() => import('./credit-transfer-pages'));
const sos = pagesOf(() => import('./emergency-credit-pages'));
const bills = pagesOf(() => import('./bills/search-page'));

const PASS = '/ByPassMainPage';
const DATA = '/DataPackageMainPage';
const TOP_UP = '/TopUpMainPage';
const TRANSFER = '/MoneyTransfertPagePath';
const SOS = '/SosPagePath';

/** Customers without a line, or without a wallet, buy in the others too: for somebody else, or by scratch card. */
const OWN_LINE: Flow[] = [TRANSFER, SOS];

type Flow = typeof PASS | typeof DATA | typeof TOP_UP | typeof TRANSFER | typeof SOS;
type Step = Extract<Target, { data: Args }>['page'];

/** Opens the flow with this step as its first. */
const beginsAt = (flow: Flow, step: Step) => ({
  accepts: (OWN_LINE.includes(flow) ? lineCustomers : customers).args,
  open: (data: Args) => ({ page: flow, data: {}, inner: { page: step, data } }) as Target,
});

/** A step that the server may also name while its flow isn't open. */
const stepOf = (flow: Flow, step: Step) => ({
  ...beginsAt(flow, step),
  open: (data: Args) =>
    pagesOnTop()[0] === flow ? ({ page: step, data } as Target) : beginsAt(flow, step).open(data),
});

const contactChoice = { page: purchase('ContactChoicePage'), accepts: customers.nothing };
const selectContact = { page: purchase('SelectContactPage'), accepts: customers.nothing };

function firstPassStep(data: Args): Target | undefined {
  if (data.body?.entityType === 'BUY_PASS') return { page: '/PassByCategoryPage', data };
  if (data.entityType === 'BUY_PASS_OTT') return { page: '/PassSelectContactPagePath' };
}

registerRoutes({
  '/MyLinePage': { page: () => import('./my-line-page') },
  '/OtherLinesBottomSheetPagePath': {
    page: line('OtherLinesPage'),
    as: 'sheet',
    height: 450,
    accepts: lineCustomers.args,
  },
  '/myConsumptionPage': { page: line('MyConsumptionPage'), accepts: lineCustomers.args },
  '/MyLineOfferDetailsPagePath': { page: line('MyLineOfferDetailsPage'), accepts: anyone.args },
  '/MoreFeaturesPage': { page: line('MoreFeaturesPage'), accepts: anyone.args },
  '/myTransactionPage': { page: line('MyTransactionPage'), accepts: lineCustomers.args },
  '/HistoryListPagePath': {
    page: line('HistoryPage'),
    accepts: anyone.args,
    name: 'HistoryListPagePathRouteName',
  },
  '/filterBottomSheetPagePath': {
    page: line('MyTransactionFilterPage'),
    as: 'sheet',
    height: 550,
    accepts: anyone.args,
    name: 'FlterBottomSheetPageRoute',
  },
  '/PaymentMethodChoicePagePath': {
    page: line('PaymentMethodePage'),
    accepts: anyone.args,
    name: 'PaymentMethodsPageRoute',
  },

  '/ByPassMainPage': {
    page: purchase('ByPassPage'),
    accepts: customers.args,
    name: 'ByPassPageMainRoute',
    open: (data) => ({ page: PASS, data, inner: firstPassStep(data) }),
    pages: {
      '/ContactChoicePage': contactChoice,
      '/PassSelectContactPagePath': { ...selectContact, name: 'PassSelectContactRoute' },
      '/PassTypePage': { page: purchase('PassTypePage'), ...stepOf(PASS, '/PassTypePage') },
      '/PassByCategoryPage': { page: purchase('PassByCategory'), ...beginsAt(PASS, '/PassByCategoryPage') },
    },
  },
  '/BuyPassCategoryPathDeeplink': beginsAt(PASS, '/PassTypePage'),

  '/DataPackageMainPage': {
    page: purchase('BuyDataPackagePage'),
    accepts: customers.args,
    pages: {
      '/ContactChoiceBuyDataPage': contactChoice,
      '/BuyDataSelectContactPagePath': { ...selectContact, name: 'BuyDataSelectContactRoute' },
      '/DataPackagePage': {
        page: purchase('DataTypePage'),
        ...stepOf(DATA, '/DataPackagePage'),
        name: 'DataPackageRouteName',
      },
    },
  },

  '/TopUpMainPage': {
    page: topUp('TopUpPage'),
    accepts: customers.args,
    open: (data) => ({
      page: TOP_UP,
      data,
      inner: data.entityType === 'TOP_UP_OTT' ? { page: '/TopUpSelectContactPagePath' } : undefined,
    }),
    pages: {
      '/TopUpContactChoicePage': contactChoice,
      '/TopUpSelectContactPagePath': selectContact,
      '/TopUpTypesPage': {
        page: topUp('TopUpMethodChoicePage'),
        ...stepOf(TOP_UP, '/TopUpTypesPage'),
        name: 'TopUpMethodChoicePageRoute',
      },
      '/AmountChoicePage': {
        page: topUp('TopUpAmountChoicePage'),
        ...stepOf(TOP_UP, '/AmountChoicePage'),
        name: 'TopUpAmountChoicePageRoute',
      },
      '/ScanCardPagePath': {
        page: () => import('./scratch-card-page'),
        ...stepOf(TOP_UP, '/ScanCardPagePath'),
        name: 'TopUpScratchCardPageRoute',
      },
    },
  },
  '/TopUpTypesPageDeeplink': beginsAt(TOP_UP, '/TopUpTypesPage'),

  '/MoneyTransfertPagePath': {
    page: transfer('MoneyTransfertPage'),
    accepts: lineCustomers.args,
    pages: {
      '/MoneyTransferSelectContactPagePath': {
        page: transfer('MoneyTransferSelectContactPage'),
        name: 'MoneyTransferSelectContactRoute',
      },
      '/MoneyTransfertAmountChoicePath': {
        page: transfer('MoneyTransferAmountChoicePage'),
        ...stepOf(TRANSFER, '/MoneyTransfertAmountChoicePath'),
        name: 'AmountChoicePageRoute',
      },
    },
  },

  '/SosPagePath': {
    page: sos('SosPage'),
    accepts: lineCustomers.args,
    name: 'SosPageRouteName',
    pages: {
      '/SosCategoryPagePath': {
        page: sos('SOSCategory'),
        accepts: lineCustomers.nothing,
        name: 'SosCategoryPageRouteName',
      },
      '/CreditSosPagePath': {
        page: sos('CreditSOSPage'),
        ...stepOf(SOS, '/CreditSosPagePath'),
        name: 'CreditSosPageRouteName',
      },
    },
  },
  '/CreditSosDeeplinkPagePath': beginsAt(SOS, '/CreditSosPagePath'),

  '/MyBillsMainPage': {
    page: bills('MyBillsMainPage'),
    accepts: walletCustomers.args,
    pages: {
      '/searchMyBillsPagePath': { page: bills('SearchMyBillsPage') },
      '/PayMyBillsPagePath': { page: () => import('./bills/bills-page'), ownData: true },
    },
  },
});
