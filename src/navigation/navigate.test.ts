// @vitest-environment jsdom
import 'fake-indexeddb/auto';
import { beforeEach, expect, expectTypeOf, test } from 'vitest';
import { expectOnTop, flow, given, pages, startApp } from '@/testing/app-fixture';
import { navigate, navigateByName } from './navigate';
import { pagesOnTop } from './router/router';
import { type PageProps, registerRoutes, routeAt } from './routes';

const MERCHANT = '/PayMerchantPagePath';
const SCAN = '/PayMerchantScanCodePagePath';
const AMOUNT = '/PayMerchantEnterAmountPagePath';
const STATUS = '/TransactionStatusPagePath';

beforeEach(async () => {
  given.clear();
  await startApp({ ...pages('/HomePage', '/SettingsPage', STATUS), ...flow(MERCHANT, SCAN, AMOUNT) });
});

const args = { routeName: 'Any', title: 'Title' };

test.each([
  ['a path that nobody has', 'settingspage', args],
  ['a page for the app alone', 'WelcomePage', args],
  ['the keypad', 'PinPadPagePath', { screenData: {} }],
  ['a page without its data', 'BasicScreenPagePath', undefined],
  ['a page with an answer in place of arguments', 'BasicScreenPagePath', { screenData: {} }],
  ['a result with arguments in place of an answer', 'SubscriptionSuccessPage', args],
  ['an inner page without its flow', 'EnterNewSecretCodePagePath', args],
])('a name does not open %s', (_, name, data) => {
  navigateByName(name, data);
  expect(pagesOnTop()).toEqual(['/HomePage']);
});

test.each([
  ['SettingsPage', args, ['/SettingsPage'], undefined],
  [STATUS, { subscriptionStatus: 'BLOCKED' }, [STATUS], { subscriptionStatus: 'BLOCKED' }],
  [STATUS, { ...args, body: { subscriptionStatus: 'BLOCKED' } }, [STATUS], { subscriptionStatus: 'BLOCKED' }],
  [AMOUNT, args, [MERCHANT, AMOUNT], args],
  ['PayMerchantFromPartnerPagePath', args, [MERCHANT, AMOUNT], undefined],
])('%s with %j opens %j with %j', async (name, data, open, expected) => {
  navigateByName(name, data);
  await expectOnTop(...open);
  expect(given.get(open.at(-1) ?? '')?.data).toEqual(expected);
});

test('a flow that is on top is not opened again, and no name reaches its own pages', async () => {
  navigate(MERCHANT, args);
  await expectOnTop(MERCHANT, SCAN);
  navigate(AMOUNT);
  await expectOnTop(MERCHANT, AMOUNT);
  navigate(MERCHANT, args);
  navigateByName(SCAN, args);
  expect(pagesOnTop()).toEqual([MERCHANT, AMOUNT]);
});

test('every path is declared by one routes.ts, and has its record', () => {
  const files = import.meta.glob<string>(['../{shell,templates}/routes.ts', '../features/*/routes.ts'], {
    eager: true,
    query: '?raw',
    import: 'default',
  });
  const declared = Object.values(files).flatMap((code) => code.match(/(?<=')\/[^']+(?=': Route\b)/g) ?? []);
  expect(declared).toContain(SCAN);
  expect(declared.filter((path, index) => !routeAt(path) || declared.indexOf(path) < index)).toEqual([]);
});

const ImagePage = (_: PageProps<'/FullScreenImagePage'>) => null;

/** Never run: `tsc` fails where one of these mistakes compiles. */
function _mistakes(): void {
  // @ts-expect-error no such path
  navigate('/SettingPage');
  // @ts-expect-error another kind of data
  navigate('/FullScreenImagePage', 3);
  // @ts-expect-error data is missing
  navigate('/FullScreenImagePage');
  navigate('/AccessModeBottomSheetPagePath', {}, (granted) => expectTypeOf(granted).toEqualTypeOf<boolean>());

  // @ts-expect-error the page wants other data than its path is given
  registerRoutes({ '/BasicScreenPagePath': { page: async () => ({ default: ImagePage }) } });
  // @ts-expect-error what is accepted isn't what the page wants
  registerRoutes({ '/FullScreenImagePage': { accepts: () => ({ data: true }) } });
  // @ts-expect-error leads to a page without its data
  registerRoutes({ '/back': { open: () => ({ page: '/FullScreenImagePage' }) } });
  // @ts-expect-error a record for a path that isn't declared
  registerRoutes({ '/SettingPage': {} });
}
