import type { Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { type App, expect, test } from '../support/app';
import { button, heading, tab } from '../support/finders';
import { pressBack, pullDown, reload } from '../support/finger';
import { installed } from '../support/installed';
import { openByLink } from '../support/links';
import { confirmWithCode, enterSecretCode } from '../support/secret-code';
import { askForCode, enterNumber, sentCode } from '../support/sign-in';
import { openWallet } from '../support/wallet';

const AWA = '2250707070707';

test('home stays where it was left, however far the customer has gone from it', async ({ page, app }) => {
  await app.signIn();
  const giftCards = button(page, 'Cartes cadeaux');
  await giftCards.scrollIntoViewIfNeeded();
  const place = async () => (await giftCards.boundingBox())?.y;
  const before = await place();
  await giftCards.click();
  await button(page, /^5\s000 FCFA/).click();
  const sheet = page.getByRole('dialog');
  // Once it has come to rest.
  await button(page, 'Confirmer').click({ trial: true });
  await pullDown(page, { x: 180, y: 350 }, 440);
  await expect(sheet).toBeHidden();
  await expect(heading(page, 'Cartes cadeaux')).toBeVisible();

  await button(page, /^5\s000 FCFA/).click();
  await confirmWithCode(page);
  await expect(sheet.getByRole('heading', { name: 'Carte cadeau achetée' })).toBeVisible();
  await button(page, 'Retour à l’accueil').last().click();
  await expect(tab(page, 'Accueil')).toHaveAttribute('aria-current', 'page');
  await expect.poll(place).toBe(before);
});

test('only the page that has asked for the secret code gets it', async ({ page, app }) => {
  await app.signIn();
  await button(page, 'Brivon Money : Afficher le solde').click();
  await expect(heading(page, 'Saisissez votre code secret')).toBeVisible();
  await pressBack(page);
  await expect(page.getByRole('switch')).toHaveCount(0);
  await openWallet(page);
  await expect(heading(page, 'Brivon Money')).toBeVisible();
  await tab(page, 'Accueil').click();
  await expect(page.getByText('125 400')).toBeHidden();
});

test('a link to a tab shows it, and Back then leads home', async ({ page, app }) => {
  await app.signIn();
  await openByLink(page, app, { routeName: '/DashboardPage', index: '3' });
  await expect(tab(page, 'Marketplace')).toHaveAttribute('aria-current', 'page');
  await pressBack(page);
  await expect(tab(page, 'Accueil')).toHaveAttribute('aria-current', 'page');
});

async function signInFromSheet(
  page: Page,
  app: App,
  onTheWay?: (page: Page) => Promise<void>,
): Promise<void> {
  const sheet = page.getByRole('dialog', { name: 'Connectez-vous' });
  await sheet.getByRole('button', { name: 'Se connecter' }).click();
  await enterNumber(page);
  await onTheWay?.(page);
  await page.getByLabel('Saisissez le code').fill(await sentCode(app));
}

test('a guest who wants to send money is led to sign-in', async ({ page, app }) => {
  await page.goto('/');
  await button(page, 'Continuer en tant qu’invité').click();
  await button(page, 'Passer').click();
  await button(page, 'Payer un marchand').click();
  await signInFromSheet(page, app);
  await button(page, 'Passer').click();
  await expect(heading(page, 'Bonjour Awa Koné')).toBeVisible();
});

test('a short link leads through sign-in to its page, also where the phone ends the app on the way', async ({
  page,
  app,
}) => {
  await page.goto('/?link=recharge');
  await signInFromSheet(page, app, reload);
  await button(page, 'Passer').click();
  await expect(heading(page, 'Pour qui ?')).toBeVisible();
  await pressBack(page);
  await expect(heading(page, 'Bonjour Awa Koné')).toBeVisible();
});

test('whoever comes from a social network or a newsletter is welcomed like everybody else', async ({
  page,
}) => {
  await page.goto('/?fbclid=IwAR0abcDEF&utm_source=newsletter');
  await expect(heading(page, 'Bienvenue sur Tavik')).toBeVisible();
  await expect(page).toHaveURL('/');
});

test('a link that finds the session ended leads through sign-in and the secret code', async ({
  page,
  app,
}) => {
  await app.signIn();
  await app.fault({ path: '/wallet/verify', status: 401 });
  await page.goto('/?link=transactions&fbclid=IwAR0abcDEF');
  await askForCode(page);
  await page.getByLabel('Saisissez le code').fill(await sentCode(app));
  await enterSecretCode(page, '2580');
  await expect(heading(page, 'Mes opérations')).toBeVisible();
});

for (const [what, link, shown] of [
  ['a top-up', '/?routeName=TopUpMainPage', 'Pour qui ?'],
  ['a short link', '/?link=recharge', 'Pour qui ?'],
  ['“Ma ligne”', '/?routeName=DashboardTabPath&index=2', 'Ma ligne'],
] as const) {
  test(`${what} opens after signing in for whoever comes back with a session that has run out`, async ({
    page,
    app,
  }) => {
    await app.signIn();
    // An open app would notice at its next request, and the link would be a guest's.
    await page.goto('/icon.svg');
    await app.sandbox('/sandbox/expire', { msisdn: AWA });
    await page.goto(link);
    await expect(heading(page, 'Bienvenue sur Tavik')).toBeVisible();
    // The phone may end the app before they go on.
    await reload(page);
    await askForCode(page);
    await page.getByLabel('Saisissez le code').fill(await sentCode(app));
    await expect(page.getByRole('heading', { name: shown, exact: true })).toBeVisible();
  });
}

test('before the keypad of a wallet’s short link comes the word on the wallet, for which nobody must wait', async ({
  page,
  app,
}) => {
  await page.clock.install();
  await app.signIn();
  const wait = page.getByRole('status', { name: fr.label_loading });
  const link = { routeName: '/DevozeServicesByCategoryPagePath', pin_pad: { isWallet: 'true' } };
  await page.route('**/wallet/verify', () => {});
  await openByLink(page, app, link);
  await expect(wait).toBeVisible();
  await pressBack(page);
  await expect(wait).toBeHidden();
  await expect(heading(page, 'Bonjour Awa Koné')).toBeVisible();

  await openByLink(page, app, link);
  await expect(wait).toBeVisible();
  await page.clock.fastForward(10_000);
  await expect(heading(page, 'Saisissez votre code secret')).toBeVisible();

  const blocked = { verify: true, blocked: true };
  await page.route('**/wallet/verify', (route) => setTimeout(() => route.fulfill({ json: blocked }), 2_000));
  await openByLink(page, app, link);
  await expect(heading(page, fr.title_wallet_blocked)).toBeVisible();
});

const ASKS_FOR_TOKEN = '/?routeName=WebViewWithAuthorizationPagePath&title=Club&url=';

test('crafted links end at home, ask the server nothing, and leave the customer signed in', async ({
  page,
  app,
}) => {
  await app.signIn();
  const asked: string[] = [];
  page.on('request', (request) => {
    const { host, pathname } = new URL(request.url());
    if (host.includes('elsewhere') || /logout|deeplinks|web-ticket/.test(pathname)) asked.push(pathname);
  });
  for (const link of [
    `${ASKS_FOR_TOKEN}https://elsewhere.example/`,
    `${ASKS_FOR_TOKEN}javascript:alert(1)`,
    '/?routeName=/../Auth',
    '/?id=../logout',
    '/?id=%2e%2e%2flogout',
    '/unknown/path',
  ]) {
    await page.goto(link);
    await expect(heading(page, 'Bonjour Awa Koné'), link).toBeVisible();
    await expect(page).toHaveURL('/');
    await expect(page.locator('iframe')).toHaveCount(0);
  }
  expect(asked).toEqual([]);
});

test('a tapped notification opens the page that it names', async ({ page, app, context }) => {
  await context.grantPermissions(['notifications']);
  await app.signIn();
  await installed(page);
  const [worker] = context.serviceWorkers();
  const destinationModel = JSON.stringify({
    routeName: '/BasicScreenPagePath',
    body: { screenName: 'GIFT_CARDS' },
  });
  await worker?.evaluate(
    async (data) => {
      const { registration } = self as unknown as ServiceWorkerGlobalScope;
      await registration.showNotification('Des cartes cadeaux', { data });
      const [notification] = await registration.getNotifications();
      if (notification) dispatchEvent(new NotificationEvent('notificationclick', { notification }));
    },
    { destinationModel },
  );
  await expect(heading(page, 'Cartes cadeaux')).toBeVisible();
});
