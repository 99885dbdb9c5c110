import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { applyConfiguration } from '@/core/settings';
import { appLinkOf, argumentsOfMoneyLink, type MoneyLink, scannedTextOf } from './scanned-links';

beforeEach(() =>
  applyConfiguration({ tenantId: 'CI', currency_names: ['XOF'], named_mini_services: ['Zodor', 'Mirev'] }),
);
afterEach(() => applyConfiguration({}));

const WEB = 'https://tavik.example/app';
const AMOUNT = '?amount[value]=500&amount[currency]=XOF';
const INSTANT_PAYMENT = '00020136560012int.bceao.pi';

test.each([
  [`${WEB}/transfer`, { kind: 'transfer' }],
  [`${WEB}/transfer/0708091011${AMOUNT}`, { kind: 'transfer', number: '0708091011', amount: '500' }],
  [`${WEB}/transfer/0700/`, { kind: 'transfer', number: '0700' }],
  [`${WEB}/transfer/0700/x?amount[value]=500`, { kind: 'transfer', number: '0700' }],
  [`${WEB}/transfer/0700?amount[value]=all&amount[currency]=XOF`, { kind: 'transfer', number: '0700' }],
  [`${WEB}/topup`, { kind: 'topUp' }],
  [`${WEB}/transfer/0700?amount[value]=50&amount[currency]=EUR`, { kind: 'transfer', number: '0700' }],
  [`${WEB}/topup/me${AMOUNT}`, { kind: 'topUp', number: 'me', amount: '500' }],
  [`${WEB}/topup/0708091011`, { kind: 'topUp', number: '0708091011' }],
  [`${WEB}/merchantPayment`, { kind: 'merchantPayment' }],
  [`${WEB}/merchantPayment/123456`, { kind: 'merchantPayment', number: '123456' }],
  [`${WEB}/merchantPayment/12AB3?x=1`, { kind: 'merchantPayment', number: '12AB3' }],
  [`${WEB}/merchantPayment?agentCode=AB123`, { kind: 'merchantPayment', number: 'AB123' }],
  [`${WEB}/merchantPayment?agentCode=`, { kind: 'merchantPayment' }],
  [`${WEB}/transfer/+225%2007 08-09.1011`, { kind: 'transfer', number: '2250708091011' }],
  [`${WEB}/transfer/%2B2250708091011${AMOUNT}`, { kind: 'transfer', number: '2250708091011', amount: '500' }],
  [`${WEB}/transfer/list`, { kind: 'otherLink' }],
  [`${WEB}/merchantPayment/100%`, { kind: 'merchantPayment', number: '100%' }],
  ['dazivezododidivera://ci/merchantPayment?agentCode=123456', { kind: 'merchantPayment', number: '123456' }],
  [
    'dazivezododidivera://ci/merchantPayment?agentCode=123&amount=500',
    { kind: 'merchantPayment', number: '123', amount: '500' },
  ],
  [
    'dazivezododidivera://CI/openMerchantPayment?agentCode=77&amount=5',
    { kind: 'merchantPayment', number: '77' },
  ],
  [
    'dazivezododidivera://ci/merchantPayment?agentCode=123&amount=',
    { kind: 'merchantPayment', number: '123' },
  ],
  // Also where the money app's link would pass for a web link.
  ['dazivezododidivera://SN/openMerchantPayment?agentCode=77', { kind: 'otherCountry' }],
  ['dazivezododidivera://SN/merchantPayment?agentCode=77&amount=500', { kind: 'otherCountry' }],
  ['dazivezododidivera://SN/merchantPayment/77', { kind: 'otherCountry' }],
  ['bmk://billetterie', { kind: 'miniService', reference: 'billetterie' }],
  [`${WEB}/vororerozo/qrcode/abc?x=1`, { kind: 'miniService', reference: 'abc' }],
  [`${WEB}/vororerozo/qrcode`, { kind: 'otherLink' }],
  [
    'bmk://mirev-shop?table=4',
    {
      kind: 'miniService',
      reference: 'mirev-shop',
      redirection: { table: '4', qrCode: 'bmk://mirev-shop?table=4', type: 'MIREV' },
    },
  ],
  [INSTANT_PAYMENT, { kind: 'instantPayment', redirection: { qrCode: INSTANT_PAYMENT, type: 'PI' } }],
  [`https://a.example/?${INSTANT_PAYMENT}`, { kind: 'otherLink' }],
  ['https://shop.example/pay?agentCode=98765', { kind: 'otherLink' }],
  ['VUX_2250708091011|2026-01-01', { kind: 'code' }],
  ['javascript:alert(1)', { kind: 'code' }],
  ['%%%', { kind: 'code' }],
  ['', { kind: 'code' }],
])('%s', (text, scanned) => {
  expect(scannedTextOf(` ${text}\n`)).toEqual({ text, ...scanned });
});

test('without a country and names for its currency, no link is refused, nor its amount lost', () => {
  applyConfiguration({});
  expect(scannedTextOf(`${WEB}/transfer/0700${AMOUNT}`)).toMatchObject({ amount: '500' });
  expect(scannedTextOf('dazivezododidivera://ci/openMerchantPayment?agentCode=77')).toMatchObject({
    number: '77',
  });
});

test('a money link opens the page that carries it out', () => {
  const page = (path: string) => {
    const link = scannedTextOf(`${WEB}${path}`) as MoneyLink;
    const { routeName, transfertMsisdn, amountDefault, body } = argumentsOfMoneyLink(link, 'own');
    return [routeName, transfertMsisdn, amountDefault, body?.otherMsisdn];
  };
  expect(page('/transfer/0700')).toEqual(['MoneyTransferWalletPagePath', '0700', '', undefined]);
  expect(page('/topup/0700')).toEqual(['TopUpTypesPageDeeplink', undefined, '', '0700']);
  expect(page(`/topup/me${AMOUNT}`)).toEqual(['TopUpTypesPageDeeplink', undefined, '500', 'own']);
  expect(page('/merchantPayment/12')).toEqual(['PayMerchantEnterAmountPagePath', '12', undefined, undefined]);
});

test.each([
  ['https://tavik.example/?link=x&utm_source=poster', 'https://tavik.example/?link=x&utm_source=poster'],
  [
    'https://links.tavik.example/?link=https%3A%2F%2Ftavik.example%2F%3Flink%3Dx',
    'https://tavik.example/?link=x',
  ],
  ['https://links.tavik.example/?link=https%3A%2F%2Fshop.example%2F', undefined],
  ['https://tavik.example.shop.example/', undefined],
  ['tavik.example', undefined],
])('of the operator’s links alone the app knows its own address: %s', (text, link) => {
  applyConfiguration({ deeplink_host: 'tavik.example', base_host_deep_link: 'links.tavik.example' });
  vi.stubGlobal('location', new URL('https://app.example'));
  expect(appLinkOf(text)).toBe(link);
});
