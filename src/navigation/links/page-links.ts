import { listedHostOf } from '@/core/listed-hosts';
import { settings } from '@/core/settings';
import { isBlank, plainText } from '@/core/text';
import { parseStringToInt } from '@/entities/codecs';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { language } from '@/l10n/texts';
import {
  byDataPackageDeepLink,
  byPassCategoryPageDeepLink,
  dataSOSCreditDeepLink,
  factureDeepLink,
  itemByCategoryDeepLink,
  mixSOSCreditDeepLink,
  myInformationsDeepLink,
  myServicesDeepLink,
  myServicesPuerchaseDeepLink,
  myTicketsDeepLink,
  myTicketsPurchaseDeepLink,
  myTransactionPageDeepLink,
  screen,
  serviceFinancierDeepLink,
  sosDeepLink,
  topUpDeepLink,
  transferMoneyDeepLink,
  webviewWithAuthorizationPageDeepLink,
} from './link-arguments';

type Link = ArgumentsDataScreen & { itemId: string; url: string; title: string };
type PageOf = (link: Link, msisdn: string) => ArgumentsDataScreen | undefined;

const named = (routeName: string) => () => ({ routeName });

const CUSTOMER_ID = { fr: 'Identifiant client', en: 'Customer ID', ar: 'رقم العميل' };

/** The pages that a link can name alone. No other can be opened from outside. */
const PAGES: Record<string, PageOf> = {
  WebViewWithAuthorizationPagePath: ({ url, title }) =>
    isPartner(url) && !isBlank(title)
      ? { ...webviewWithAuthorizationPageDeepLink(url, title), isFromLink: true }
      : undefined,
  ByPassMainPage: () => ({
    ...screen('CONTACT_CHOICE', 'ByPassMainPage', { actionType: 'BUY_PASS' }),
    entityType: 'PASS',
  }),
  TopUpMainPage: (_, msisdn) => topUpDeepLink(msisdn),
  MarketPlaceMainPage: ({ index }) =>
    index === undefined
      ? undefined
      : { routeName: 'DashboardPage', index: 3, screenName: 'MarketPlace', subIndex: index },
  PayMerchant: () =>
    screen('PAY_MERCHANT', 'PayMerchantPagePath', { secret: '', em: '', merchantCode: '', walletId: '12' }),
  sosPagePath: (_, msisdn) => sosDeepLink(msisdn),
  byDataPackageDeepLink: (_, msisdn) => byDataPackageDeepLink(msisdn),
  MainAboutPage: named('MainAboutPage'),
  VerifyEventIdPagePath: named('VerifyEventIdPagePath'),
  LanguagePage: named('LanguagePage'),
  MyBillsMainPage: () => ({
    destinationType: 'SCREEN',
    routeName: 'MyBillsMainPage',
    body: {
      itemId: '',
      msisdn: '',
      otherMsisdn: '',
      multiple: true,
      searchChoices: [{ label: CUSTOMER_ID[language()], type: 'CUSTOMER_ID' }],
    },
  }),
  DevozeServicesByCategoryPagePath: (_, msisdn) => factureDeepLink(msisdn),
  MoneyTransferWalletPagePath: (_, msisdn) => transferMoneyDeepLink(msisdn),
  MyInformationsPage: myInformationsDeepLink,
  PurchasePage: named('PurchasePage'),
  MyTicketsPagePath: ({ title }) => myTicketsPurchaseDeepLink(title),
  MyServices: ({ title }) => myServicesPuerchaseDeepLink(title),
  MyBrivonMoneyPage: () => ({ screenName: 'BRIVON_MONEY_SERVICES', routeName: 'MyBrivonMoneyPage' }),
  myTransactionPage: (_, msisdn) => myTransactionPageDeepLink(msisdn),
  DevozeServicesFinance: (_, msisdn) => serviceFinancierDeepLink(msisdn),
  RatingPage: named('RatingPage'),
  AssistancePagePath: named('AssistancePagePath'),
  CreditSosPagePath: (_, msisdn) => dataSOSCreditDeepLink(msisdn),
  MixCreditSosPagePath: (_, msisdn) => mixSOSCreditDeepLink(msisdn),
  shareApp: named('AccountTab'),
  DashboardTabPath: ({ index }) => (index === undefined ? undefined : { routeName: 'DashboardPage', index }),
};

/** The pages that a link names together with what to show there. */
function pageOfItem(link: Link, msisdn: string): ArgumentsDataScreen | undefined {
  const { entityType = '', itemId, title, routeName = '' } = link;
  if (entityType === 'STORY') {
    const body = { listStories: [{ itemId }], index: 0, isFromDeepLink: true };
    return { routeName: 'FullScreenStoryPage', body };
  }
  if (entityType === 'PASS')
    return routeName === 'PassByCategoryPage' ? byPassCategoryPageDeepLink(msisdn, itemId) : undefined;
  if (!['EVENT', 'SHOP', 'SERVICE'].includes(entityType)) return undefined;
  return {
    DetailServicePage: link,
    PartnersDetailsPagePath: link,
    DetailEventPage: { ...link, routeName: 'EventDetailsPagePath' },
    ItemsByCategoryPage: itemByCategoryDeepLink(itemId, title),
  }[routeName];
}

const FAVOURITES: Record<string, PageOf> = {
  FAVORITES: () => screen('MY_FAVORITES_CHOICE', 'MyFavoritesChoicePath'),
  EVENT: ({ title }) => myTicketsDeepLink(title),
  SERVICE: ({ title }) => myServicesDeepLink(title),
};

const find = <Value>(values: Record<string, Value>, name: string) =>
  Object.hasOwn(values, name) ? values[name] : undefined;

/** Reads a link whose query names a page of the app. Nothing when it names none that may be opened from outside. */
export function linkedPageOf(query: URLSearchParams, msisdn: string): ArgumentsDataScreen | undefined {
  const text = (name: string) => query.get(name) ?? '';
  const link: Link = {
    entityType: text('entityType'),
    itemId: text('itemId'),
    destinationType: text('destinationType'),
    routeName: text('routeName'),
    url: text('url'),
    title: text('title'),
    index: parseStringToInt(text('index')),
  };
  const { routeName = '', entityType = '', itemId } = link;
  if (isBlank(routeName)) return undefined;

  if (isBlank(entityType)) return find(PAGES, routeName)?.(link, msisdn);
  if (!isBlank(itemId)) return pageOfItem(link, msisdn);
  return routeName === 'MyFavoritesChoicePath' ? find(FAVOURITES, entityType)?.(link, msisdn) : undefined;
}

/** Only the operator's and its configured partners' own pages may be shown with what identifies the customer. */
function isPartner(url: string): boolean {
  // The web page decodes its address, and "&sol;" in front of an "@" then changes the host.
  return listedHostOf(plainText(url), settings.webPageHosts) !== undefined;
}
