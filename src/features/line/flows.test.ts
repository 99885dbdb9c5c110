// @vitest-environment jsdom
import { beforeEach, expect, test } from 'vitest';
import { navigateByName } from '@/navigation/navigate';
import { expectOnTop, flow, given, pages, startApp } from '@/testing/app-fixture';
import { withFee } from './credit-transfer';
import { PurchaseFlow } from './purchase-flow';

const PASS = '/ByPassMainPage';
const TOP_UP = '/TopUpMainPage';

const routes = {
  ...pages('/Home', '/Next'),
  ...flow(PASS, '/ContactChoicePage', '/PassSelectContactPagePath', '/PassTypePage', '/PassByCategoryPage'),
  ...flow(TOP_UP, '/TopUpContactChoicePage', '/TopUpSelectContactPagePath', '/TopUpTypesPage'),
  ...flow('/SosPagePath', '/SosCategoryPagePath', '/CreditSosPagePath'),
};

beforeEach(() => {
  given.clear();
  return startApp(routes);
});

test.each([
  [PASS, { entityType: 'PASS' }, PASS, '/ContactChoicePage'],
  [PASS, { entityType: 'BUY_PASS_OTT' }, PASS, '/PassSelectContactPagePath'],
  [PASS, { entityType: 'BUY_PASS_OTT', body: { entityType: 'BUY_PASS' } }, PASS, '/PassByCategoryPage'],
  ['/PassByCategoryPage', {}, PASS, '/PassByCategoryPage'],
  ['/BuyPassCategoryPathDeeplink', {}, PASS, '/PassTypePage'],
  [TOP_UP, { entityType: 'TOP_UP_OTT' }, TOP_UP, '/TopUpSelectContactPagePath'],
  ['/TopUpTypesPageDeeplink', {}, TOP_UP, '/TopUpTypesPage'],
  ['/TopUpTypesPage', {}, TOP_UP, '/TopUpTypesPage'],
  ['/CreditSosDeeplinkPagePath', {}, '/SosPagePath', '/CreditSosPagePath'],
])('%s with %j opens %s at %s', async (path, args, flow, step) => {
  navigateByName(path, args);
  await expectOnTop(flow, step);
});

const destinationModel = { routeName: '/Next', body: { offer: '1', otherMsisdn: 'own' } };

test.each([
  ['pass', 'BUY_PASS_OTT', { username: '' }],
  ['topUp', 'TOP_UP_OTT', { username: '' }],
  ['dataPackage', undefined, {}],
] as const)(
  'the accepted number of a %s goes into the next page’s request',
  async (kind, entityType, name) => {
    const purchase = new PurchaseFlow(kind, { entityType, body: { destinationModel } });
    // A card that doesn't say for whom it is leads nowhere by itself.
    if (!entityType) purchase.contactSelected({ destinationModel });
    purchase.numberAccepted('2250708080808', '');
    await expectOnTop('/Next');
    expect(Object(given.get('/Next')?.data).body).toEqual({
      offer: '1',
      otherMsisdn: '2250708080808',
      ...name,
    });
  },
);

test.each([
  [25, { taxAmount: '25.0' }],
  [1.25, { taxAmount: '1.25' }],
  [undefined, {}],
])('a fee of %s is sent as %j', (fee, sent) => {
  expect(withFee({ body: { amount: '5', taxAmount: '9.0' } }, fee).body).toEqual({ amount: '5', ...sent });
});
