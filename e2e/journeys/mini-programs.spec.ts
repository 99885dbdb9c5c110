import AxeBuilder from '@axe-core/playwright';
import type { Frame, Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { expect, test } from '../support/app';
import { button, heading } from '../support/finders';
import { pressBack } from '../support/finger';
import { scrollTo } from '../support/home';
import { openShop, shopButton, shopFrame } from '../support/mini-programs';
import { walletMovements } from '../support/money';
import { confirmWithCode } from '../support/secret-code';

const shop = (page: Page) => shopFrame(page).contentFrame();
const program = (page: Page) => page.frame({ url: /adjoua\.localhost/ }) as Frame;

async function payBasket(page: Page): Promise<void> {
  await shopButton(page, 'Payer avec Tavik').click();
  await button(page, /^Brivon Money/).click();
  await confirmWithCode(page);
}

test('a basket outlives Back, a failed payment and one that goes through', async ({ page, app }) => {
  await app.signIn();
  const before = await walletMovements(app);
  await openShop(page);
  await shopButton(page, 'Se connecter avec Tavik').click();
  await expect(shop(page).getByRole('heading', { name: /^Bonjour Awa/ })).toBeVisible();
  for (const good of [/^Ajouter Riz/, /^Ajouter Huile/, /^Ajouter Réf/]) await shopButton(page, good).click();
  expect((await new AxeBuilder({ page }).withTags(['wcag2a', 'wcag2aa']).analyze()).violations).toEqual([]);

  await pressBack(page);
  await expect(shopFrame(page)).toBeHidden();
  await openShop(page);
  await shopButton(page, 'Payer avec Tavik').click();
  await expect(heading(page, fr.label_payment_method)).toBeVisible();
  await expect(shopFrame(page)).toBeHidden();
  await pressBack(page);

  await payBasket(page);
  await expect(heading(page, 'Paiement refusé')).toBeVisible();
  await button(page, 'Retour à la boutique').click();
  await expect(shop(page).getByText(/194\s700 FCFA/)).toBeVisible();
  expect(await walletMovements(app)).toEqual(before);

  await shopButton(page, /^Retirer Réf/).click();
  await payBasket(page);
  await expect(heading(page, 'Paiement réussi')).toBeVisible();
  await button(page, 'Retour à la boutique').click();
  await expect(shop(page).getByText('Commande payée. Merci !')).toBeVisible();
  await expect(shop(page).getByText(/5\s700 FCFA/)).toBeVisible();
  expect(await walletMovements(app)).toEqual([-5_700, ...before]);

  await button(page, fr.label_close).click();
  await expect(shopFrame(page)).toHaveCount(0);
  await expect(button(page, 'Chez Adjoua')).toBeVisible();
});

const callApp = (page: Page, apiName: string, params: object) =>
  program(page).evaluate(`tavik.jsEvent(${JSON.stringify({ apiName, params })})`);

test('a hidden program puts nothing in front of the customer', async ({ page, app }) => {
  await app.signIn();
  await openShop(page);
  await pressBack(page);
  await expect(shopFrame(page)).toBeHidden();
  const refusal = { result: 'fail', error: expect.any(String) };
  const recap = { routeName: '/RecapSubscriptionPage', body: { screenName: 'TRANSACTION_RECAP' } };
  expect(await callApp(page, 'goToDestination', recap)).toEqual(refusal);
  expect(await callApp(page, 'makePayment', { amount: '5' })).toEqual(refusal);
});

test('a program opens a page, but no malformed one, and none with the token at an unlisted host', async ({
  page,
  app,
}) => {
  await app.signIn();
  await openShop(page);
  await shopButton(page, 'Conditions de Tavik').click();
  await expect(heading(page, fr.label_terms_and_conditions)).toBeVisible();
  await pressBack(page);

  const goTo = (params: object) => callApp(page, 'goToDestination', params);
  expect(await goTo({ routeName: '/termsAndConditionsPagePath', typeDestination: 'window' })).toEqual({
    result: 'fail',
    method: 'navigateToDestination',
    error: 'Invalid destination data',
  });
  await expect(shopFrame(page)).toBeVisible();

  const url = 'https://unlisted.example/';
  await page.route(url, (route) => route.fulfill({ body: '' }));
  const asked = page.waitForRequest(url);
  expect(await goTo({ routeName: '/WebViewWithAuthorizationPagePath', url })).toEqual({});
  expect(await (await asked).allHeaders()).not.toHaveProperty('authorization');
});

test('a program that never connects ends in a message, and starts at the next try', async ({ page, app }) => {
  await app.signIn();
  await page.clock.install();
  await page.route(/adjoua\.localhost/, (route) => route.fulfill({ status: 503, body: 'Down' }), {
    times: 1,
  });
  await (await scrollTo(page, button(page, 'Chez Adjoua'))).click();
  await expect(heading(page, 'Chez Adjoua')).toBeVisible();
  await expect(shopFrame(page)).toBeHidden();
  await expect.poll(() => program(page)).toBeTruthy();
  await program(page).waitForLoadState();

  await page.clock.fastForward(30_000);
  await expect(page.getByText(fr.error_general)).toBeVisible();
  await expect(shopFrame(page)).toHaveCount(0);
  await openShop(page);
});

test('a program whose server is silent ends in a message, and one that is still loading goes on', async ({
  page,
  app,
}) => {
  await app.signIn();
  await page.clock.install();
  const launch = async () => (await scrollTo(page, button(page, 'Chez Adjoua'))).click();
  const silent = () => new Promise<void>(() => {});
  await page.route(/adjoua\.localhost/, silent, { times: 1 });
  await launch();
  await expect(shopFrame(page)).toHaveCount(1);
  await page.clock.fastForward(30_000);
  await expect(page.getByText(fr.error_general)).toBeVisible();
  await expect(shopFrame(page)).toHaveCount(0);

  const body = '<script src="/late.js"></script>';
  await page.route('**/late.js', silent);
  await page.route(/adjoua\.localhost/, (route) => route.fulfill({ contentType: 'text/html', body }), {
    times: 1,
  });
  const isLoading = page.waitForRequest('**/late.js');
  await launch();
  await isLoading;
  await page.clock.fastForward(60_000);
  await expect(shopFrame(page)).toHaveCount(1);
});

/** Connects as a program does, and asks for the token. */
const LOG_IN = `Penpal.connect({
  messenger: new Penpal.WindowMessenger({ remoteWindow: top, allowedOrigins: ['*'] }),
  timeout: window.patience,
}).promise.then(
  (app) => app.login({ appInfo: { appId: 'chez-adjoua', appVerType: 0, appType: 0, version: '1' }, params: {} }),
  (error) => ({ status: error.code }),
)`;

test('only the program’s own frame, at its own origin, gets the token', async ({ page, app }) => {
  await app.signIn();
  await openShop(page);
  const frame = program(page);
  const own = new URL('/other', frame.url()).href;
  const foreign = own.replace('adjoua', 'thief');
  await page.route('**/other', (route) => route.fulfill({ contentType: 'text/html', body: '<p>Other</p>' }));
  const logIn = async (from: Frame, url: string, patience?: number) => {
    await from.goto(url);
    await from.addScriptTag({ path: 'node_modules/penpal/dist/penpal.min.js' });
    return from.evaluate(`window.patience = ${patience}; ${LOG_IN}`);
  };
  const UNANSWERED = { status: 'CONNECTION_TIMEOUT' };

  const attached = page.waitForEvent('frameattached');
  await page.evaluate(() => document.body.append(document.createElement('iframe')));
  const beside = await attached;
  expect(await logIn(beside, foreign, 1_000)).toEqual(UNANSWERED);
  expect(await logIn(beside, own, 1_000)).toEqual(UNANSWERED);
  expect(await logIn(frame, foreign, 1_000)).toEqual(UNANSWERED);
  expect(await logIn(frame, own)).toEqual({ status: 'success', token: expect.any(String) });
});
