// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { ok } from 'neverthrow';
import { expect, test, vi } from 'vitest';
import { secretCode } from '@/app-state/secret-code';
import { http } from '@/core/http-client';
import { openPage } from '@/navigation/destinations';
import { goBack } from '@/navigation/router/router';
import { eventually, expectOnTop, given, pages, startApp } from '@/testing/app-fixture';
import ScanEnterAmountPage from './scan-enter-amount-page';

const NEXT = '/BasicScreenPagePath';
const CODE = { em: 'e', secret: '0a37' };

const close = () => {
  goBack();
  return true;
};
const Amount = () => (
  <ScanEnterAmountPage data={{ amountDefault: '250,5' }} close={close} onResult={() => {}} />
);

test('a code that is still held goes along to a page that asks for none', async () => {
  const body = { screenName: 'RECAP', withTax: 'true' };
  const confirmButton = {
    label: 'Go on',
    destinationModel: { routeName: '', access_mode: { enable: 'true' }, body },
  };
  vi.spyOn(http, 'send').mockResolvedValue(ok({ status: 200, body: { confirmButton } }));
  await startApp({ '/Amount': { page: async () => ({ default: Amount }) }, ...pages(NEXT) });
  secretCode.hold(CODE);
  await eventually(() => {
    const button = [...document.querySelectorAll('button')].find(
      ({ textContent }) => textContent === 'Go on',
    );
    expect(button?.disabled).toBe(false);
    button?.click();
  });
  await expectOnTop(NEXT);
  expect(given.get(NEXT)?.data).toMatchObject({ body: { ...body, amount: '250.5', ...CODE } });
});

test.each([
  ['PayMerchantFromPartnerPagePath', '123456', { merchant: { title: '', subTitle: '123456' } }],
  ['BasicBottomSheetRouterPath', '654321', { detailCard: { subtitle: '654321' } }],
  ['BasicBottomSheetRouterPath', '777777', { detailCard: [], confirmButton: { label: 'Go on' } }],
  ['SelectMoneyPagePath', '888888', { screenName: 'TRANSFER_MONEY_WALLET' }],
])('%s asks as it was told, and says that %s gets the money', async (routeName, receiver, body) => {
  const send = vi.spyOn(http, 'send').mockResolvedValue(ok({ status: 200, body }));
  await startApp(pages('/HomePage'));
  const merchant = { merchantCode: '777777', otherMsisdn: '2250707070707' };
  const asked = { screenName: 'PAY_MERCHANT_SCAN_ENTER_AMOUNT', ...merchant, amount: '900' };
  openPage({ routeName, typeScreen: 'inApp', itemId: '888888', body: asked });
  await eventually(() => expect(document.body.textContent).toContain(receiver));
  expect(send.mock.lastCall?.[0].body).toEqual(asked);
});
