import { expect, test } from 'vitest';
import {
  byPassCategoryPageDeepLink,
  merchantPaymentDeepLink,
  mixSOSCreditDeepLink,
  myTicketsDeepLink,
  topUpMeWithAmountDeepLink,
} from './link-arguments';

test.each([
  [
    merchantPaymentDeepLink('123456'),
    { routeName: 'PayMerchantEnterAmountPagePath', transfertMsisdn: '123456' },
    { screenName: 'PAY_MERCHANT', walletId: 12 },
  ],
  [
    topUpMeWithAmountDeepLink('07', '500'),
    { routeName: 'TopUpTypesPageDeeplink', amountDefault: '500' },
    { screenName: 'TOP_UP_TYPES', msisdn: '07', otherMsisdn: '07' },
  ],
  [
    mixSOSCreditDeepLink('07'),
    { routeName: 'CreditSosDeeplinkPagePath' },
    { filterValue: 'MIX', screenName: 'SOS_BY_CATEGORY_INFO_S', itemId: '', msisdn: '07', otherMsisdn: '07' },
  ],
  [
    byPassCategoryPageDeepLink('07', '3'),
    { entityType: 'BUY_PASS' },
    { screenName: 'PASS_BY_CATEGORY_INFO_S', msisdn: '07', otherMsisdn: '07', categoryId: '3' },
  ],
  [
    myTicketsDeepLink(),
    { screenName: 'MY_FAVORITES_CHOICE', title: '' },
    { screenName: 'MY_FAVORITES', filterType: 'EVENT' },
  ],
])('a link opens its page: %#', (args, fields, body) => {
  expect(args).toMatchObject(fields);
  expect(args.body).toEqual(body);
});
