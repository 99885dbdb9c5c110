// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { err, ok } from 'neverthrow';
import { beforeEach, expect, test, vi } from 'vitest';
import { remember } from '@/api/session';
import { RemoteException } from '@/core/failures';
import { asksQuietly, http } from '@/core/http-client';
import { applyConfiguration } from '@/core/settings';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { pagesOnTop } from '@/navigation/router/router';
import { expectOnTop, flow, given, pages, startApp } from '@/testing/app-fixture';
import { fillInMerchantOrPay, payScanned } from './scan-to-pay';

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

test.each<[text: string, filledIn: string[], sheet?: object]>([
  ['https://shop.example/?agentCode=AB123', ['AB123']],
  ['123456', ['123456']],
  ['wifi', [], merchant('wifi')],
])('beside a field, %s is filled in where it may be a merchant’s', async (text, filledIn, sheet) => {
  applyConfiguration({ list_reg_exp_pay_merchant: [5, 6] });
  send.mockResolvedValue(ok({ status: 200, body: {} }));
  const field = vi.fn();
  await fillInMerchantOrPay(field)(text);
  expect(field.mock.calls.flat()).toEqual(filledIn);
  if (sheet) {
    await expectOnTop(...SHEET);
    expect(given.get(SHEET[1])?.data).toMatchObject({ body: sheet });
  }
});

test('digits of a merchant’s code are nobody else’s: no page asks whose they are', async () => {
  applyConfiguration({ list_reg_exp_pay_merchant: [5, 6] });
  send.mockReset();
  const field = vi.fn();
  await fillInMerchantOrPay(field)('123456');
  expect(field.mock.calls).toEqual([['123456']]);
  await payScanned('123456|');
  await expectOnTop(...SHEET);
  expect(send).not.toHaveBeenCalled();
});

const YASMINE = ok({ status: 200, body: { msisdn: '2250708080808', userName: 'Yasmine' } });

test.each([
  ['a merchant’s', ok({ status: 200, body: {} }), false, ['AB123'], undefined],
  ['anybody’s, as the answer gets lost', err(new RemoteException('timeout')), false, ['AB123'], undefined],
  ['a person’s', YASMINE, false, ['AB123', ''], person('2250708080808', 'Yasmine')],
  ['a person’s, but the customer is at it', YASMINE, true, ['AB123'], undefined],
])(
  'a code that may be a merchant’s stands in the field at once. It is %s',
  async (_, answer, isTouched, filledIn, sheet) => {
    applyConfiguration({ list_reg_exp_pay_merchant: [5, 6] });
    messenger.hideSnackbar();
    let tell = (_: typeof answer) => {};
    send.mockImplementation(() => {
      // A session that has run out doesn't end over it.
      expect(asksQuietly()).toBe(true);
      return new Promise((resolve) => {
        tell = resolve;
      });
    });
    const field = vi.fn();
    const done = fillInMerchantOrPay(field)('AB123');
    expect(field.mock.calls).toEqual([['AB123']]);
    expect(messenger.state.loadings).toEqual([]);
    if (isTouched) dispatchEvent(new Event('pointerdown'));
    tell(answer);
    await done;
    expect(field.mock.calls.flat()).toEqual(filledIn);
    expect(messenger.state.snackbar).toBeUndefined();
    if (sheet) {
      await expectOnTop(...SHEET);
      expect(given.get(SHEET[1])?.data).toMatchObject({ body: sheet });
    } else expect(pagesOnTop()).toEqual(['/HomePage']);
  },
);

const PERSONAL = 'BM1234567890123|2026-01-02T10:00:00Z';
const refused = err(new RemoteException('serverDefined', { httpStatus: 404 }));
const broken = err(new RemoteException('serverUndefined', { httpStatus: 500 }));

test.each([
  ['an old code', PERSONAL, ok({ status: 200, body: [] }), () => S.error_code_no_longer_valid],
  ['an unknown code', PERSONAL, refused, () => S.error_code_no_longer_valid],
  ['a server that fails', PERSONAL, broken, () => S.general_error],
  ['a server that fails over an undated code', 'BM1234567890123', broken, () => S.general_error],
])('%s isn’t taken for a merchant who doesn’t exist', async (_, text, answer, message) => {
  applyConfiguration({ list_reg_exp_pay_merchant: [5, 6] });
  send.mockResolvedValue(answer);
  await payScanned(text);
  expect(messenger.state.snackbar?.message).toBe(message());
  expect(pagesOnTop()).toEqual(['/HomePage']);
});

test('a merchant can be paid while the server breaks down over codes that are no person’s', async () => {
  send.mockResolvedValue(broken);
  await payScanned('123456');
  await expectOnTop(...SHEET);
});

test.each([
  'openMerchantPayment?agentCode=123456',
  'merchantPayment?agentCode=123456&amount=500',
  'merchantPayment/123456',
])('no page takes the merchant of another country for ours: %s', async (path) => {
  const field = vi.fn();
  for (const onScan of [payScanned, fillInMerchantOrPay(field)]) {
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
