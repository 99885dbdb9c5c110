import { listedHostOf } from '@/core/listed-hosts';
import { settings } from '@/core/settings';
import { isBlank, plainText } from '@/core/text';
import { parseStringToInt } from '@/entities/codecs';
import type { AccessTo } from '@/entities/destination';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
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

/** The page that a link leads to. */
export type LinkedPage = {
  page: ArgumentsDataScreen;
  /** What guests are asked to sign in for, instead of seeing the page: "" is the customer's account. */
  guests?: AccessTo;
  /** What the server must confirm first that the customer has. */
  needs?: 'WALLET' | 'LINE';
};

type Link = ArgumentsDataScreen & { itemId: string; url: string; title: string };
type Row = [
  guests: AccessTo | undefined,
  page: (link: Link, msisdn: string) => ArgumentsDataScreen | undefined,
];

const named = (routeName: string) => () => ({ routeName });

/** The pages that a link can name alone. No other can be opened from outside. */
const PAGES: Record<string, Row> = {
  WebViewWithAuthorizationPagePath: [
    undefined,
    ({ url, title }) =>
      isPartner(url) && !isBlank(title)
        ? { ...webviewWithAuthorizationPageDeepLink(url, title), isFromLink: true }
        : undefined,
  ],
  ByPassMainPage: [
    'LINE',
    () => ({ ...screen('CONTACT_CHOICE', 'ByPassMainPage', { actionType: 'BUY_PASS' }), entityType: 'PASS' }),
  ],
  TopUpMainPage: ['LINE', (_, msisdn) => topUpDeepLink(msisdn)],
  MarketPlaceMainPage: [
    undefined,
    ({ index }) =>
      index === undefined
        ? undefined
        : { routeName: 'DashboardPage', index: 3, screenName: 'MarketPlace', subIndex: index },
  ],
  PayMerchant: [
    '',
    () =>
      screen('PAY_MERCHANT', 'PayMerchantPagePath', { secret: '', em: '', merchantCode: '', walletId: '12' }),
  ],
  sosPagePath: ['LINE', (_, msisdn) => sosDeepLink(msisdn)],
  byDataPackageDeepLink: ['LINE', (_, msisdn) => byDataPackageDeepLink(msisdn)],
  MainAboutPage: ['', named('MainAboutPage')],
  VerifyEventIdPagePath: ['', named('VerifyEventIdPagePath')],
  LanguagePage: ['', named('LanguagePage')],
  MyBillsMainPage: [
    'WALLET',
    () => ({
      destinationType: 'SCREEN',
      routeName: 'MyBillsMainPage',
      body: {
        itemId: '',
        msisdn: '',
        otherMsisdn: '',
        multiple: true,
        searchChoices: [{ label: 'N° client', type: 'CUSTOMER_ID' }],
      },
    }),
  ],
  DevozeServicesByCategoryPagePath: ['WALLET', (_, msisdn) => factureDeepLink(msisdn)],
  MoneyTransferWalletPagePath: ['WALLET', (_, msisdn) => transferMoneyDeepLink(msisdn)],
  MyInformationsPage: ['', myInformationsDeepLink],
  PurchasePage: ['', named('PurchasePage')],
  MyTicketsPagePath: ['', ({ title }) => myTicketsPurchaseDeepLink(title)],
  MyServices: ['', ({ title }) => myServicesPuerchaseDeepLink(title)],
  MyBrivonMoneyPage: [
    'WALLET',
    () => ({ screenName: 'BRIVON_MONEY_SERVICES', routeName: 'MyBrivonMoneyPage' }),
  ],
  myTransactionPage: ['LINE', (_, msisdn) => myTransactionPageDeepLink(msisdn)],
  DevozeServicesFinance: ['WALLET', (_, msisdn) => serviceFinancierDeepLink(msisdn)],
  RatingPage: ['WALLET', named('RatingPage')],
  AssistancePagePath: ['WALLET', named('AssistancePagePath')],
  CreditSosPagePath: ['LINE', (_, msisdn) => dataSOSCreditDeepLink(msisdn)],
  MixCreditSosPagePath: ['LINE', (_, msisdn) => mixSOSCreditDeepLink(msisdn)],
  shareApp: [undefined, named('AccountTab')],
  DashboardTabPath: [
    undefined,
    ({ index }) => (index === undefined ? undefined : { routeName: 'DashboardPage', index }),
  ],
};

const NEEDS: Record<string, LinkedPage['needs']> = {
  MyBillsMainPage: 'WALLET',
  MoneyTransferWalletPagePath: 'WALLET',
  MyBrivonMoneyPage: 'WALLET',
  ByPassMainPage: 'LINE',
  TopUpMainPage: 'LINE',
  PayMerchant: 'LINE',
  myTransactionPage: 'LINE',
};

/** The pages that a link names together with what to show there. */
function pageOfItem(link: Link, msisdn: string): Row | undefined {
  const { entityType = '', itemId, title, routeName = '' } = link;
  if (entityType === 'STORY') {
    const body = { listStories: [{ itemId }], index: 0, isFromDeepLink: true };
    return [undefined, () => ({ routeName: 'FullScreenStoryPage', body })];
  }
  if (entityType === 'PASS') {
    const isPass = routeName === 'PassByCategoryPage';
    return isPass ? ['LINE', () => byPassCategoryPageDeepLink(msisdn, itemId)] : undefined;
  }
  if (!['EVENT', 'SHOP', 'SERVICE'].includes(entityType)) return undefined;
  const page = {
    DetailServicePage: link,
    PartnersDetailsPagePath: link,
    DetailEventPage: { ...link, routeName: 'EventDetailsPagePath' },
    ItemsByCategoryPage: itemByCategoryDeepLink(itemId, title),
  }[routeName];
  return page && [undefined, () => page];
}

const FAVOURITES: Record<string, Row> = {
  FAVORITES: ['', () => screen('MY_FAVORITES_CHOICE', 'MyFavoritesChoicePath')],
  EVENT: ['', ({ title }) => myTicketsDeepLink(title)],
  SERVICE: ['', ({ title }) => myServicesDeepLink(title)],
};

const find = <Value>(values: Record<string, Value>, name: string) =>
  Object.hasOwn(values, name) ? values[name] : undefined;

/** Reads a link whose query names a page of the app. Nothing when it names none that may be opened from outside. */
export function linkedPageOf(query: URLSearchParams, msisdn: string): LinkedPage | undefined {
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

  let row = find(PAGES, routeName);
  if (!isBlank(itemId) && !isBlank(entityType)) row = pageOfItem(link, msisdn);
  else if (!isBlank(entityType)) {
    row = routeName === 'MyFavoritesChoicePath' ? find(FAVOURITES, entityType) : undefined;
  }
  const page = row?.[1](link, msisdn);
  return page && { page, guests: row?.[0], needs: find(NEEDS, routeName) };
}

/** Only the operator's and its configured partners' own pages may be shown with what identifies the customer. */
function isPartner(url: string): boolean {
  // The web page decodes its address, and "&sol;" in front of an "@" then changes the host.
  return listedHostOf(plainText(url), settings.webPageHosts) !== undefined;
}
