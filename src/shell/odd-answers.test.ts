// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { beforeEach, expect, test, vi } from 'vitest';
import { hasLine, verifySelectedNumber, verifyWallet } from '@/api/access';
import { generateExternSpecificToken, performButtonAction, performPayment } from '@/api/actions';
import { getAccountInfo } from '@/api/customer-record';
import { getDestinationFromDeepLink, getInternalRedirection } from '@/api/deeplinks';
import { getTax } from '@/api/pages';
import { getPushInbox } from '@/api/push-inbox';
import { remember } from '@/api/session';
import { getStoryById } from '@/api/stories';
import { http } from '@/core/http-client';
import { getClaimTree } from '@/features/assistance/claim';
import { getCustomerServices } from '@/features/assistance/customer-service';
import { PendingCashOuts } from '@/features/cash-outs/pending-cash-outs';
import { getBills } from '@/features/line/bills/bill-list';
import { getAllChannelsInfo } from '@/features/live-tv/channels';
import { reviewsOf } from '@/features/marketplace/reviews';
import { getReasonsData } from '@/features/marketplace/unsubscribe';
import { getPayMerchantDataPage, getScanEnterAmountDataPage } from '@/features/merchant-payment/merchant-api';
import { SearchBloc } from '@/features/search/search';
import { getAllCity, getListStores } from '@/features/shop-locator/stores';
import { TransactionHistory } from '@/features/transactions/transaction-history';
import { DataTransferMultipleBloc } from '@/features/transfer/data/data-transfer';
import { MultipleTransferStatusBloc } from '@/features/transfer/several/multiple-transfer';
import { getDataPageMoneyTransfer } from '@/features/transfer/transfer-api';
import { WalletPay } from '@/features/wallet/wallet-pay';
import { readBalance, readPrice } from '@/payments/masked-balance/use-masked-balance';
import { generateKeyboard } from '@/templates/pin-pad/keyboard';

const send = vi.spyOn(http, 'send');
const answerWith = (body: unknown) => send.mockReset().mockResolvedValue(ok({ status: 200, body }));

beforeEach(() => remember({ token: 'token', msisdn: '2250707070707' }));

const cashOuts = new PendingCashOuts();
const history = new TransactionHistory();
const reviews = reviewsOf({});
const search = new SearchBloc();
const walletPay = new WalletPay();
const transfer = { screenName: 'TRANSFER_MONEY_WALLET', min: '100' };
const merchant = { min: 100, merchant: { title: 'Maquis' } };

test.each<[string, () => Promise<unknown>, unknown, unknown]>([
  [
    'bills',
    () => getBills({}, {}).then((answer) => answer.unwrapOr(undefined)),
    {
      bills: [
        null,
        { id: 7, amount: { value: 12500 }, remainingDays: 3 },
        { id: 'b', amount: { value: {} } },
        { id: {} },
      ],
      enableSelectAll: 'true',
    },
    {
      bills: [
        { id: '7', amount: { value: '12500' }, remainingDays: '3' },
        { id: 'b', amount: undefined },
      ],
      enableSelectAll: true,
    },
  ],
  [
    'the customer service',
    () => getCustomerServices({ useCache: false }),
    { customerService: [null, { title: 'Brivon', actions: [{ key: 'Appeler', value: 707 }, 'none'] }] },
    [{ title: 'Brivon', actions: [{ key: 'Appeler', value: '707' }] }],
  ],
  [
    'shops',
    () => getListStores(0, { isOpen: false, city: '', hasServices: [] }),
    [null, { id: 7, distance: 1200, address: { zipCode: 225, geoLocation: { lat: '5.3', lon: -4 } } }],
    [{ id: '7', distance: '1200', address: { zipCode: '225', geoLocation: { lat: 5.3, lon: -4 } } }],
  ],
  [
    'cities',
    getAllCity,
    [{ id: 7, name: [{ value: 'Abidjan' }, 'Abidjan'] }],
    [{ id: '7', name: [{ value: 'Abidjan' }] }],
  ],
  [
    'the form for a claim',
    getClaimTree,
    {
      categories: [{ categoryKey: 'a', order: '1' }, null],
      options: [{ categoryKey: 'a', value: [{ name: 5 }] }],
    },
    { levels: [{ categoryKey: 'a', order: 1 }], top: { value: [{ name: '5' }] } },
  ],
  [
    'cash-outs',
    () => cashOuts.load().then(() => cashOuts.state.listTransaction),
    [
      { transactionId: 7, transactionAmount: '15000', status: 1 },
      { transactionId: 'b', transactionAmount: {} },
      { transactionId: {}, transactionAmount: 500 },
    ],
    [{ transactionId: '7', transactionAmount: '15000', status: '1' }],
  ],
  [
    'the amount page of a transfer',
    () => getDataPageMoneyTransfer({}),
    {
      ...transfer,
      suggestions: [{ value: 1000 }, { value: '2 000' }, 5],
      showToggle: 'true',
      reasons: 'none',
    },
    { min: 100, suggestions: [{ value: '1000' }, { value: '2 000' }], showToggle: true, reasons: undefined },
  ],
  ['a balance behind the eye', () => readPrice({}), { value: 500000, currency: {} }, { value: '500000' }],
  [
    'a balance in a block',
    () => readBalance({}, 'amount'),
    { organisms: { org1: { amount: { value: 500000, key: 'FCFA' } } } },
    { value: '500000', currency: 'FCFA' },
  ],
  ['a fee', () => getTax({}), { value: 100, currency: ['FCFA'] }, { value: '100', currency: undefined }],
  [
    'a merchant',
    () => getPayMerchantDataPage({}),
    { ...merchant, description: 5, devozeButton: 'none' },
    { min: 100, merchant: { title: 'Maquis' }, description: '5', devozeButton: undefined },
  ],
  [
    'the amount page of a data transfer',
    () => new DataTransferMultipleBloc({}).getAmountPageData(),
    { max: '3', range: { min: 10, max: 100, unit: {} } },
    { max: 3, range: { min: 10, max: 100, unit: undefined } },
  ],
  [
    'the movements of the wallet',
    () => history.transactions.loadMore().then(() => history.transactions.state.rows),
    { organisms: { org1: { grouppedSubItems: [{ beneficiary: 5 }, null], destinationModel: 'none' } } },
    [{ beneficiary: '5' }, undefined],
  ],
  [
    'reviews',
    () => reviews.loadMore().then(() => reviews.state.rows),
    [{ pseudo: 5 }, null],
    [{ pseudo: '5' }, undefined],
  ],
  [
    'the reasons to unsubscribe',
    () => getReasonsData(),
    { title: 5, reasons: [{ reason: 1, isInput: 'true' }, null] },
    { title: '5', reasons: [{ reason: '1', isInput: true }] },
  ],
  [
    'services that are paid with the wallet',
    () => walletPay.load().then(() => walletPay.state.page),
    { listTags: [{ tag: 5 }, null], organisms: {} },
    { listTags: [{ tag: '5' }], organisms: {} },
  ],
  [
    'what a search finds',
    () => search.search('tv').then(() => search.state.posts),
    { results: [{ title: 5 }, null] },
    [{ title: '5' }],
  ],
  [
    'television',
    () => getAllChannelsInfo(),
    { channels: [{ id: 7, name: 'Une', logo: {} }, { name: 'No id' }], filterDestination: 5 },
    { channels: [{ id: '7', name: 'Une', logo: undefined }], filterDestination: undefined },
  ],
  [
    'a story',
    () => getStoryById('a'),
    { picto: { image: [{ value: 5 }, null] } },
    { thumbnail: { value: '5' } },
  ],
  [
    'whether the wallet works',
    verifyWallet,
    { verify: 'true', blocked: false, userType: 5 },
    { verify: true, blocked: false, userType: '' },
  ],
  ['whether there is a line', hasLine, { verify: 'true' }, false],
  [
    'the customer’s record',
    getAccountInfo,
    {
      customerDetail: { address: { zipCode: 225 }, birth: [] },
      customerSupportedCountry: [{ id: 7 }, null],
      limitedWalletBalance: 'none',
    },
    {
      customerDetail: { address: { zipCode: '225' }, birth: {} },
      customerSupportedCountry: [{ id: '7' }],
    },
  ],
  [
    'the answer to a payment',
    () => performPayment({}),
    { subscriptionStatus: 'SUCCESS', screenData: { title: 5, price: { value: {} } }, contacts: 'none' },
    { subscriptionStatus: 'SUCCESS', screenData: { title: '5' } },
  ],
  [
    'notifications',
    () => getPushInbox(),
    { notifications: [{ identifier: 7, title: {}, unread: true, date: '1' }, null] },
    [{ identifier: '7', title: undefined, date: 1 }, undefined],
  ],
])('one odd value in %s costs no more than its field or its row', async (_, ask, body, expected) => {
  answerWith(body);
  const answer = await ask();
  expect(Object(answer)._unsafeUnwrap?.() ?? answer).toMatchObject(Object(expected));
});

test.each<[string, () => Promise<{ isErr(): boolean }>, unknown]>([
  [
    'whom a transfer goes on to',
    () => getDataPageMoneyTransfer({}),
    { ...transfer, destinationModel: { body: 'x' } },
  ],
  [
    'in which currencies it may be',
    () => getDataPageMoneyTransfer({}),
    { ...transfer, receiverCurrency: ['XOF', {}] },
  ],
  [
    'whether its amount is checked',
    () => getDataPageMoneyTransfer({}),
    { ...transfer, checkAmountEligibility: 'yes' },
  ],
  [
    'where a merchant is paid',
    () => getPayMerchantDataPage({}),
    { ...merchant, destinationModel: { body: 'x' } },
  ],
  [
    'where a scanned person is paid',
    () => getScanEnterAmountDataPage({}),
    { detailCard: {}, confirmButton: { destinationModel: { body: 'x' } } },
  ],
  [
    'where a payment goes on',
    () => performPayment({}),
    { subscriptionStatus: 'SUCCESS', destinationModel: { routeName: '/InAppWebViewPage', body: 'x' } },
  ],
  ['a payment at all', () => performPayment({}), 'Welcome to our Wi-Fi'],
  [
    'where a link leads',
    () => getDestinationFromDeepLink('a'),
    { jsonData: { destinationModel: { routeName: '/HomePage', body: 'x' } } },
  ],
  [
    'where a scanned code leads',
    () => getInternalRedirection({}),
    { redirectionType: 'NATIVE', destinationModel: { routeName: '/HomePage', body: 'x' } },
  ],
  ['why a button was refused', () => performButtonAction({}), { successful: false, message: {} }],
  ['the way to a partner', () => generateExternSpecificToken({}), { accessLink: {} }],
  ['whether the wallet is blocked', verifyWallet, { verify: true, blocked: 'maybe' }],
  ['whose line a number is', () => verifySelectedNumber({}), { isBrivonNumber: {} }],
  [
    'the papers on file',
    getAccountInfo,
    { customerDetail: { document: 'C0012' }, customerSupportedCountry: [{ id: '7' }] },
  ],
  ['who a customer is', getAccountInfo, { customerDetail: { identity: { gender: 1 } } }],
  ['which countries there are', getAccountInfo, { customerSupportedCountry: { 0: { id: '7' } } }],
  ['which keypad a code was typed on', () => generateKeyboard({}), { em: {}, seq: '0123456789--' }],
  ['a balance', () => readPrice({}), { value: {}, currency: 'FCFA' }],
  ['the list of notifications', () => getPushInbox(), { notifications: 'none' }],
  ['every notification', () => getPushInbox(), { notifications: [{ identifier: {} }, null] }],
])('an answer that can’t be read for %s still fails', async (_, ask, body) => {
  answerWith(body);
  expect((await ask()).isErr()).toBe(true);
});

test('several transfers of which one can’t be read are not sent at all', async () => {
  answerWith({
    actionsList: [{ action: { path: '/a' } }, { action: { path: '/b', body: 'x' } }],
  });
  const job = new MultipleTransferStatusBloc({}, () => true);
  await job.start();
  expect(job.state.failure).toBeDefined();
  expect(send).toHaveBeenCalledTimes(1);
});
