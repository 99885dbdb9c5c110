// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { beforeEach, expect, test, vi } from 'vitest';
import { remember } from '@/api/session';
import { RemoteException } from '@/core/failures';
import { http } from '@/core/http-client';
import { applyConfiguration } from '@/core/settings';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { pagesOnTop } from '@/navigation/router/router';
import { expectOnTop, flow, given, pages, startApp } from '@/testing/app-fixture';
import { fillInMerchantOrPay, fillInScanned, payScanned } from './scan-to-pay';

const SHEET = ['/BasicBottomSheetRouterPath', '/BasicScreenPagePathChild'] as const;
const send = vi.spyOn(http, 'send');

beforeEach(async () => {
  given.clear();
  applyConfiguration({ tenantId: 'ci', country: 'CI' });
  void remember({ msisdn: '2250707070707' });
  await startApp({ ...pages('/HomePage'), ...flow(...SHEET) });
});

const merchant = (merchantCode: string) => ({ screenName: 'PAY_MERCHANT_SCAN_ENTER_AMOUNT', merchantCode });
const person = (otherMsisdn: string, username?: string) => ({
  screenName: 'TRANSFER_MONEY_SCAN_ENTER_AMOUNT',
  msisdn: '2250707070707',
  otherMsisdn,
  username,
  type: 'BM',
});

test.each<[text: string, owner: object | undefined, body: object, amount?: string]>([
  ['dazivezododidivera://ci/merchantPayment?agentCode=123&amount=500', {}, merchant('123'), '500'],
  ['https://shop.example/?agentCode=98765', {}, merchant('98765')],
  [
    'BM1|2026',
    { code: 'VUX_1', msisdn: '0708080808', userName: 'Yasmine' },
    person('2250708080808', 'Yasmine'),
  ],
  ['BM1|2026', { code: 'QVX_1', msisdn: '671234567' }, person('237671234567')],
  ['BM1|2026', { code: ['QVX_1'], msisdn: '0708080808' }, merchant('BM1')],
  ['123456', { msisdn: 'null' }, merchant('123456')],
  ['123456|2026', {}, merchant('123456')],
  ['123456', undefined, merchant('123456')],
])('%s, whose owner is %j', async (text, owner, body, amountDefault) => {
  const refusal = err(new RemoteException('serverDefined', { httpStatus: 404 }));
  send.mockResolvedValue(owner ? ok({ status: 200, body: owner }) : refusal);
  await payScanned(text);
  await expectOnTop(...SHEET);
  expect(given.get(SHEET[1])?.data).toMatchObject({ typeScreen: 'inApp', amountDefault, body });
});

const SHOP_LINK = 'https://shop.example/?agentCode=98765';

test.each<[page: string, fillIn: typeof fillInScanned, filledIn: string]>([
  ['the merchant’s page', fillInScanned, SHOP_LINK],
  ['the scan tab', fillInMerchantOrPay, '98765'],
])('on %s an unknown link stands in the field', async (_, fillIn, filledIn) => {
  const field = vi.fn();
  await fillIn(field)(SHOP_LINK);
  expect(field.mock.calls).toEqual([[filledIn]]);
});

test.each([
  'openMerchantPayment?agentCode=123456',
  'merchantPayment?agentCode=123456&amount=500',
  'merchantPayment/123456',
])('no page takes the merchant of another country for ours: %s', async (path) => {
  const field = vi.fn();
  for (const onScan of [payScanned, fillInScanned(field), fillInMerchantOrPay(field)]) {
    messenger.hideSnackbar();
    await onScan(`dazivezododidivera://CM/${path}`);
    expect(messenger.state.snackbar?.message).toBe(S.error_code_of_other_country);
  }
  expect(field).not.toHaveBeenCalled();
  expect(pagesOnTop()).toEqual(['/HomePage']);
});

test('a session that ends while a code is looked up opens nothing over the welcome page', async () => {
  await remember({ token: 'token' });
  send.mockImplementationOnce(async () => {
    await remember({ token: undefined });
    return err(new RemoteException('unAuthenticated', { httpStatus: 401 }));
  });
  await payScanned('BM1|2026');
  expect(pagesOnTop()).toEqual(['/HomePage']);
});

test('without an answer nobody knows whose code it is', async () => {
  send.mockResolvedValue(err(new RemoteException('timeout')));
  await payScanned('BM1|2026');
  expect(send.mock.lastCall?.[0].body).toEqual({ code: 'BM1' });
  expect(messenger.state.snackbar?.message).toBe(S.noInternetException);
  expect(pagesOnTop()).toEqual(['/HomePage']);
});
