import { expect, test } from 'vitest';
import { isMap, type JsonMap } from '@/core/parse-json';
import { formattedPath } from '@/core/text';
import { renderTemplate } from '@/engine/render-template';
import { readBlock } from '@/engine/unread-block';
import { DestinationModel } from '@/entities/destination';
import { argumentsOf } from '@/entities/screen-arguments';
import { routeAt } from '@/navigation/routes';
import { Signal } from '@/navigation/signals';
import { answer, loadFeatures } from '../../sandbox/backend';
import { type Customer, templateOf } from '../../sandbox/kit/kit';
import { findOrAddCustomer } from '../../sandbox/operator/customers';
import { openSession } from '../../sandbox/operator/sessions';
import './feature-routes';
import './registrations';

await loadFeatures();

const AWA = '2250707070707';

const GUEST_SCREENS = [{ screenName: 'WELCOME' }, { screenName: Signal.marketplace }];

/** The screens that the tabs and the pages behind the app bar ask for by themselves. */
const firstScreens = (customer?: Customer): JsonMap[] => [
  ...GUEST_SCREENS,
  ...[
    customer?.secretCode && ['MY_WALLET', 'BRIVON_MONEY_SERVICES'],
    customer?.hasLine && ['MY_LINE'],
    customer && ['MY_FAVORITES_CHOICE', 'MY_PURCHASES', Signal.claims],
  ]
    .flatMap((names) => names || [])
    .map((screenName) => ({ screenName })),
];

/** These blocks open the path with data of their own making. */
const OPENED_BY: Record<string, string> = {
  '/FullScreenStoryPage': 'org_story_carousel',
};

const ASKS_FOR_NO_SCREEN = ['/TavikTvPagePath', '/TransactionsHistoryPagePath', '/PdfPagePath'];

/** These screens are asked for once the customer has added a number, a code, an amount or seats; so they refuse the crawl. */
const WAITS_FOR_INPUT: Record<string, string[]> = {
  TRANSFER_MONEY_WALLET: ['NO_RECEIVER'],
  PAY_MERCHANT: ['MERCHANT_UNKNOWN'],
  CREDIT_TRANSFER_AMOUNT: ['OWN_LINE'],
  TOP_UP_TYPES: ['NO_LINE'],
  PAYMENT_METHOD_CHOICE: ['NO_LINE'],
  TRANSACTION_RECAP: ['AMOUNT_REFUSED', 'NO_CARD', 'SEATS_GONE', 'UNKNOWN_ALIAS', 'RECEIVERS_REFUSED'],
};

async function ask(path: string, body: JsonMap, customer?: Customer): Promise<Response | null> {
  const headers = {
    'content-type': 'application/json',
    'x-tenantId': 'ci',
    'x-lang-mobile': 'fr',
    'x-release-version': '1.0.0',
    authorization: `Bearer ${customer && openSession(customer).access_token}`,
  };
  const sent = JSON.stringify({ ...body, password: customer?.secretCode });
  return answer(
    new Request(`http://sandbox${customer ? '' : '/public'}${path}`, { method: 'POST', headers, body: sent }),
  );
}

/** Follows everything that the sandbox shows to one person, and lists what leads nowhere. */
async function crawl(customer?: Customer, ...more: JsonMap[]) {
  const deadEnds = new Set<string>();
  const paths = new Set<string>();
  const asked = new Set<string>();

  async function load(path: string, body: JsonMap, from: string): Promise<void> {
    const request = path + JSON.stringify(body);
    if (asked.has(request)) return;
    asked.add(request);
    const name = String(body.screenName ?? body.entityType ?? path);
    const response = await ask(path, body, customer);
    const data = await response?.json();
    if (WAITS_FOR_INPUT[name]?.includes(data.code)) return;
    if (!response?.ok) return void deadEnds.add(`${from}: ${request} is refused with ${data.code}`);
    const template = templateOf(data.screenName, 'fr');
    await look(template ? renderTemplate(template, data) : data, name);
  }

  async function look(given: unknown, screen: string, block?: unknown): Promise<void> {
    const value = readBlock(given) ?? given;
    if (Array.isArray(value)) for (const item of value) await look(item, screen, block);
    if (!isMap(value)) return;
    const kind = value.organismName ?? block;
    for (const [key, field] of Object.entries(value)) {
      if (isMap(field) && (field.routeName || /destination/i.test(key))) await follow(field, screen, kind);
      else if (isMap(field) && formattedPath(String(field.path)).startsWith('/organisms/'))
        await load(formattedPath(String(field.path)), Object(field.body ?? field.requestParams), screen);
      else await look(field, screen, kind);
    }
  }

  async function follow(wire: JsonMap, screen: string, block: unknown): Promise<void> {
    const destination = DestinationModel.parse(wire);
    const { routeName, screenName, entityType, body, accessMode, typeScreen } = destination;
    if (block === 'org_sticked_buttons' && !accessMode)
      deadEnds.add(`${screen}: its button lets nobody through`);
    if (routeName) {
      const path = formattedPath(routeName);
      paths.add(path);
      const opens =
        routeAt(path)?.accepts?.(argumentsOf(destination)) || (block && OPENED_BY[path] === block);
      if (!opens) deadEnds.add(`${screen}: ${path} doesn't open`);
      if (ASKS_FOR_NO_SCREEN.includes(path)) return;
    }
    const isBarred = accessMode && !accessMode.enable;
    if (isBarred || typeScreen === 'inApp' || !(screenName ?? body?.screenName ?? entityType)) return;
    await load('/screens/data', { screenName, entityType, ...body }, screen);
  }

  for (const body of [...firstScreens(customer), ...more]) await load('/screens/data', body, 'the app');
  return { deadEnds: [...deadEnds], paths: [...paths] };
}

test.each([
  ['a customer', AWA],
  ['a guest', undefined],
  ['a newcomer', '2250701020399'],
  ['a number without a line', '2250505050505'],
])('whatever the sandbox shows to %s leads somewhere', async (_, msisdn) => {
  const search = { screenName: 'SEARCH', search: { searchedText: 'e' } };
  const { deadEnds, paths } = await crawl(msisdn ? findOrAddCustomer(msisdn) : undefined, search);
  expect(deadEnds).toEqual([]);
  expect(paths).toContain('/DetailServicePage');
});

test('a customer reaches by taps every feature that only the server leads to', async () => {
  const { paths } = await crawl(findOrAddCustomer(AWA));
  expect(paths).toEqual(
    expect.arrayContaining([
      '/MoneyTransferWalletPagePath',
      '/transferDataPage',
      '/PayMerchantPagePath',
      '/QrCodeDynamicPagePath',
      '/WalletPayPath',
      '/TransactionsHistoryPagePath',
      '/ServicePiPagePath',
      '/ChangeMySecretCodePagePath',
      '/TopUpMainPage',
      '/ByPassMainPage',
      '/DataPackageMainPage',
      '/MoneyTransfertPagePath',
      '/SosPagePath',
      '/MyBillsMainPage',
      '/EventDetailsPagePath',
      '/MyTicketsPagePath',
      '/ResidentialOffersPagePath',
      '/ReferralMainPagePath',
      '/ShopLocatorPagePath',
      '/OpenServiceVuruzPage',
      '/TcmppHomePagePath',
      '/TavikTvPagePath',
      '/ZarozeDiMainPagePath',
      '/CanMainPagePath',
    ]),
  );
});
