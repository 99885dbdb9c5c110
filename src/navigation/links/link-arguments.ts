import type { ArgumentsDataScreen } from '@/entities/screen-arguments';

// One function for each link that the app can be opened with. `msisdn` is the signed-in customer's number.

export const transferMoneyDeepLink = (msisdn: string): ArgumentsDataScreen => ({
  screenName: 'TRANSFER_MONEY_WALLET',
  routeName: 'MoneyTransferWalletPagePath',
  title: "Transfert d'argent",
  body: { msisdn, screenName: 'TRANSFER_MONEY_WALLET' },
});

export const topUpOtherMsisdnDeepLink = (
  msisdn: string,
  otherMsisdn: string,
  amount?: string,
): ArgumentsDataScreen => ({
  ...screen('TOP_UP_TYPES', 'TopUpTypesPageDeeplink', { msisdn, otherMsisdn }),
  amountDefault: amount,
});

const creditSos = (msisdn: string, filterValue: string): ArgumentsDataScreen => ({
  screenName: 'SOS_BY_CATEGORY_INFO_S',
  destinationType: 'SCREEN',
  routeName: 'CreditSosDeeplinkPagePath',
  body: { filterValue, screenName: 'SOS_BY_CATEGORY_INFO_S', itemId: '', msisdn, otherMsisdn: msisdn },
});

/** A page whose data request names its own screen. */
export function screen(
  screenName: string,
  routeName: string,
  body: Record<string, unknown> = {},
): ArgumentsDataScreen {
  return { screenName, destinationType: 'SCREEN', routeName, body: { screenName, ...body } };
}

export const transferQrCode = (msisdn: string, number: string, amount?: string): ArgumentsDataScreen => ({
  ...transferMoneyDeepLink(msisdn),
  transfertMsisdn: number,
  amountDefault: amount,
});

export const topUpMeDeepLink = (msisdn: string) => topUpOtherMsisdnDeepLink(msisdn, msisdn);

export const topUpMeWithAmountDeepLink = (msisdn: string, amount: string) =>
  topUpOtherMsisdnDeepLink(msisdn, msisdn, amount);

export const topUpDeepLink = (msisdn: string) =>
  screen('CONTACT_CHOICE', 'TopUpMainPage', { msisdn, otherMsisdn: msisdn, actionType: 'TOP_UP' });

export const merchantPaymentDeepLink = (merchantCode: string, amount?: string): ArgumentsDataScreen => ({
  ...screen('PAY_MERCHANT', 'PayMerchantEnterAmountPagePath', { walletId: 12 }),
  transfertMsisdn: merchantCode,
  amountDefault: amount,
});

export const merchantPaymentDeepLinkWithoutParams = () =>
  screen('PAY_MERCHANT', 'PayMerchantPagePath', { walletId: 12 });

export const mixSOSCreditDeepLink = (msisdn: string) => creditSos(msisdn, 'MIX');

export const dataSOSCreditDeepLink = (msisdn: string) => creditSos(msisdn, 'DATA');

export const sosDeepLink = (msisdn: string) =>
  screen('SOS_CATEGORIES', 'SosPagePath', { msisdn, otherMsisdn: '', actionType: 'BUY_SOS' });

export const byDataPackageDeepLink = (msisdn: string): ArgumentsDataScreen => ({
  destinationType: 'SCREEN',
  routeName: 'DataPackageMainPage',
  body: {
    itemId: '',
    msisdn,
    otherMsisdn: msisdn,
    categoryId: '',
    previousScreen: '',
    screenName: 'CONTACT_CHOICE',
    actionType: 'BUY_DATA_PACKAGE',
    multiple: true,
    searchChoices: [],
  },
});

export const byPassCategoryPageDeepLink = (msisdn: string, categoryId: string): ArgumentsDataScreen => ({
  ...screen('PASS_BY_CATEGORY_INFO_S', 'PassByCategoryPage', { msisdn, otherMsisdn: msisdn, categoryId }),
  entityType: 'BUY_PASS',
});

export const serviceFinancierDeepLink = (msisdn: string): ArgumentsDataScreen => ({
  screenName: 'DEVOZE_SERVICES_BY_CATEGORY',
  routeName: 'DevozeServicesByCategoryPagePath',
  body: { msisdn, tags: ['tavik_financial_services'], screenName: 'DEVOZE_SERVICES_BY_CATEGORY' },
});

export const factureDeepLink = (msisdn: string) =>
  screen('DEVOZE_SERVICES_BY_CATEGORY', 'DevozeServicesByCategoryPagePath', {
    msisdn,
    tags: ['tavik_bills_water_electricity'],
  });

export const myTransactionPageDeepLink = (msisdn = ''): ArgumentsDataScreen => ({
  screenName: 'MY_TRANSACTION',
  routeName: 'myTransactionPage',
  body: {
    itemId: '',
    msisdn,
    otherMsisdn: '',
    screenName: 'MY_TRANSACTION',
    multiple: false,
    searchChoices: [],
  },
});

export const myServicesPuerchaseDeepLink = (title = ''): ArgumentsDataScreen => ({
  ...screen('MY_SERVICES', 'MyServices'),
  title,
});

export const myTicketsPurchaseDeepLink = (title = ''): ArgumentsDataScreen => ({
  ...screen('MY_EVENTS', 'MyTicketsPagePath'),
  title,
});

const favourites = (filterType: string, title: string): ArgumentsDataScreen => ({
  screenName: 'MY_FAVORITES_CHOICE',
  destinationType: 'SCREEN',
  routeName: 'MyFavouritesPagePath',
  title,
  body: { screenName: 'MY_FAVORITES', filterType },
});

export const myServicesDeepLink = (title = '') => favourites('SERVICE', title);

export const myTicketsDeepLink = (title = '') => favourites('EVENT', title);

export const itemByCategoryDeepLink = (itemId?: string, title?: string): ArgumentsDataScreen => ({
  routeName: 'ItemsByCategoryPage',
  title,
  body: { itemId, screenName: 'ITEMS_BY_CATEGORY', entityType: 'SERVICE' },
});

export const webviewWithAuthorizationPageDeepLink = (url?: string, title?: string): ArgumentsDataScreen => ({
  destinationType: 'WEB_VIEW',
  routeName: 'WebViewWithAuthorizationPagePath',
  url,
  body: { min_api_version: 'v5', name: title },
});

export const myInformationsDeepLink = (): ArgumentsDataScreen => ({ routeName: 'MyInformationsPage' });
