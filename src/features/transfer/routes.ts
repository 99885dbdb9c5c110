import type { JsonMap } from '@/entities/codecs';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { lineCustomers, walletCustomers } from '@/navigation/accepts';
import { pagesOnTop } from '@/navigation/router/router';
import { registerRoutes, type Target } from '@/navigation/routes';
import type { Transfer } from './money/transfer';

declare module '@/navigation/routes' {
  interface Routes {
    '/MoneyTransferWalletPagePath': Route<ArgumentsDataScreen>;
    '/SelectContactWalletPagePath': Route;
    '/SelectCurrencyPagePath': Route<ArgumentsDataScreen>;
    /** Asks the server for its page, unless the step before hands the `transfer` over. */
    '/SelectMoneyPagePath': Route<ArgumentsDataScreen & { transfer?: Transfer }>;
    '/selectInterAccountPageRouteName': Route<JsonMap>;
    '/SelectMultiContactPagePath': Route<ArgumentsDataScreen>;
    /** Opening it sends the money. */
    '/MultipleTransferStatusPagePath': Route<ArgumentsDataScreen>;

    '/transferDataPage': Route<ArgumentsDataScreen>;
    '/DataTransferMultipleChooseBalancePath': Route;
    /** With the name of the balance, which the flow already holds. */
    '/DataTransferSelectNumberPath': Route<string | undefined>;
    '/DataTransferChooseContactPath': Route;
  }
}

const MONEY = '/MoneyTransferWalletPagePath';
const DATA = '/transferDataPage';

/** A double tap opens a page once. */
const once = (target: Target) => (pagesOnTop().includes(target.page) ? undefined : target);

/** A step that is opened by itself brings its flow along. */
const inMoneyFlow = (inner: Target, data: ArgumentsDataScreen = {}): Target | undefined =>
  pagesOnTop()[0] === MONEY ? once(inner) : { page: MONEY, data, inner };

/** Without its flow a step would know neither the balances nor the recap. */
const inDataFlow = (inner: Target) => (pagesOnTop()[0] === DATA ? once(inner) : undefined);

function firstStepOf(data: ArgumentsDataScreen): Target | undefined {
  if (data.entityType === 'TRANSFER_MULTIPLE') return { page: '/SelectMultiContactPagePath', data };
  if (data.entityType === 'TRANSFER_MONEY_INTER_ACCOUNTS')
    return { page: '/selectInterAccountPageRouteName', data: data.body ?? {} };
}

registerRoutes({
  '/MoneyTransferWalletPagePath': {
    page: () => import('./money/money-transfer-page'),
    accepts: walletCustomers.as((given) => walletCustomers.args(given) ?? { data: {} }),
    open: (data) => ({ page: MONEY, data, inner: firstStepOf(data) }),
    name: 'MoneyTransferWalletInternationalPageRouteName',
    pages: {
      '/SelectContactWalletPagePath': {
        page: () => import('./money/select-contact-page'),
        accepts: walletCustomers.nothing,
        open: () => inMoneyFlow({ page: '/SelectContactWalletPagePath' }),
        name: 'SelectContactWalletPageRouteName',
      },
      '/SelectCurrencyPagePath': {
        page: () => import('./money/choose-currency-page'),
        accepts: walletCustomers.args,
        open: (data) => inMoneyFlow({ page: '/SelectCurrencyPagePath', data }, data),
        name: 'SelectCurrencyPageRouteName',
      },
      '/SelectMoneyPagePath': {
        page: () => import('./money/select-amount-page'),
        accepts: walletCustomers.args,
        open: (data) => inMoneyFlow({ page: '/SelectMoneyPagePath', data }, data),
        name: 'SelectMoneyPageRouteName',
      },
      '/selectInterAccountPageRouteName': {
        page: () => import('./money/select-inter-account-page'),
        name: 'SelectInterAccountPageRouteName',
      },
      '/SelectMultiContactPagePath': {
        page: () => import('./several/select-multi-contact-page'),
        accepts: walletCustomers.args,
        open: (data) => inMoneyFlow({ page: '/SelectMultiContactPagePath', data }, data),
        name: 'SelectMultiContactPageRouteName',
      },
    },
  },
  '/MultipleTransferStatusPagePath': {
    page: () => import('./several/multiple-transfer-status-page'),
    accepts: walletCustomers.args,
    open: (data) => once({ page: '/MultipleTransferStatusPagePath', data }),
    name: 'MultipleTransferStatusPageRouteName',
  },

  '/transferDataPage': {
    page: () => import('./data/data-transfer-page'),
    accepts: lineCustomers.fromArgs((args) => args.body && args),
    open: (data) => ({
      page: DATA,
      data,
      inner: data.body?.entityType === 'BALANCES' ? undefined : { page: '/DataTransferSelectNumberPath' },
    }),
    name: 'DataTransferMultipleRouteName',
    pages: {
      '/DataTransferMultipleChooseBalancePath': {
        page: () => import('./data/choose-balance-page'),
        name: 'DataTransferMultipleChooseBalanceRouteName',
      },
      '/DataTransferSelectNumberPath': {
        page: () => import('./data/select-number-page'),
        accepts: lineCustomers.text,
        open: () => inDataFlow({ page: '/DataTransferSelectNumberPath' }),
        name: 'DataTransferSelectNumberRouteName',
      },
      '/DataTransferChooseContactPath': {
        page: () => import('./data/choose-contact-page'),
        accepts: lineCustomers.nothing,
        open: () => inDataFlow({ page: '/DataTransferChooseContactPath' }),
        name: 'DataTransferChooseContactRouteName',
      },
    },
  },
});
