import type { Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { expect, test } from '../support/app';
import { button, heading, tab } from '../support/finders';
import { pullDown, reload, resultRead } from '../support/finger';
import { scrollTo } from '../support/home';
import { confirmWithCode } from '../support/secret-code';

const section = (page: Page, title: string) => page.locator('section', { has: heading(page, title) });

test('blocks load and recover alone, and follow a pass that is renewed', async ({ page, app }) => {
  await app.fault({ path: '/home/transactions', status: 500 });
  await app.signIn();
  const tryAgain = await scrollTo(page, button(page, fr.label_btn_try_again));
  const asked: string[] = [];
  page.on('request', (request) => asked.push(new URL(request.url()).pathname));
  await tryAgain.click();
  await button(page, /^Maquis Chez Tantie .*−3.750/).click();
  await expect(page.getByRole('dialog').getByText('Effectuée')).toBeVisible();
  expect(asked).not.toContain('/api/screens/data');
  await page.keyboard.press('Escape');

  await app.fault({ path: '/home/usage', status: 500 });
  await (await scrollTo(page, button(page, /^2,4 Go 48 min/))).click();
  await button(page, fr.label_btn_try_again).click();
  await expect(button(page, /Renouveler$/)).toHaveCount(3);
  await button(page, /^48 min Pass Mix Mois/).click();
  await section(page, 'Comment payer ?').getByRole('button', { name: 'Brivon Money' }).click();
  await confirmWithCode(page);
  await button(page, 'Retour à l’accueil').waitFor();
  await resultRead(page);
  await button(page, 'Retour à l’accueil').click();
  await expect(button(page, /^7,4 Go 168 min/)).toBeVisible();
  await expect(section(page, 'Dernières opérations').getByText(/−5.000/)).toBeVisible();

  const partner = await scrollTo(page, button(page, 'Ciné Plateau'));
  await app.fault({ path: '/partners/cinema', status: 400, answer: { code: 'X', message: 'Fermé ce soir' } });
  await partner.click();
  await expect(page.getByText('Fermé ce soir')).toBeVisible();
  // A tap beside it sends the message away, which lies over the partner.
  await heading(page, 'Nouveaux services').click();
  const opened = page.context().waitForEvent('page');
  await partner.click();
  await expect(heading(await opened, 'Bienvenue Awa')).toBeVisible();

  await tab(page, 'Ma ligne').click();
  await scrollTo(page, heading(page, 'Tarifs hors pass'));
});

test('pulling the page down renews the blocks that load themselves too', async ({ page, app }) => {
  await app.signIn();
  await scrollTo(page, button(page, 'Choisir'));
  await app.sandbox('/sandbox/transactions', { msisdn: '2250707070707', count: 1 });
  await page.mouse.wheel(0, -9000);
  await expect(heading(page, 'Bonjour Awa Koné')).toBeInViewport();
  const tilesAsked = page.waitForRequest((request) => request.url().endsWith('/home/favourites'));
  await pullDown(page, { x: 180, y: 250 }, 300);
  await expect(button(page, /07 00 00 00 01/)).toBeVisible();
  await tilesAsked;
});

test('after an hour in the background, home shows what is new, where the customer left it', async ({
  page,
  app,
}) => {
  await app.signIn();
  await scrollTo(page, heading(page, 'Dernières opérations'));
  await expect(heading(page, 'Bonjour Awa Koné')).not.toBeInViewport();
  await app.sandbox('/sandbox/transactions', { msisdn: '2250707070707', count: 1 });
  await page.evaluate(() => {
    const become = (visibilityState: string) => {
      Object.defineProperty(document, 'visibilityState', { configurable: true, value: visibilityState });
      document.dispatchEvent(new Event('visibilitychange'));
    };
    become('hidden');
    const { now } = Date;
    Date.now = () => now() + 3_600_000;
    become('visible');
  });
  await expect(button(page, /07 00 00 00 01/)).toBeVisible();
  await expect(heading(page, 'Bonjour Awa Koné')).not.toBeInViewport();
});

test('the carousel follows the favourites that each customer has chosen', async ({ page, app }) => {
  const expectFavorites = async (names: string[]) => {
    await scrollTo(page, button(page, 'Choisir'));
    const tiles = section(page, 'Mes raccourcis').getByRole('button');
    await expect(tiles).toHaveText(['Tous les services', ...names, 'Choisir']);
  };
  const first = ['Électricité', 'Eau', 'Factures Brivon', 'Paiement marchand'];
  await app.signIn();
  await expectFavorites(first);
  await button(page, 'Tous les services').click();
  await button(page, fr.label_customize).click();
  await button(page, `${fr.label_remove} Électricité`).click();
  await button(page, `${fr.label_remove} Eau`).click();
  await expect(button(page, fr.label_save_service)).toBeDisabled();
  await button(page, fr.label_cancel).click();

  await button(page, fr.label_customize).click();
  await button(page, `${fr.label_remove} Eau`).click();
  await button(page, fr.label_show_result).click();
  const sheet = page.getByRole('dialog');
  await sheet.getByText('Factures').click();
  await sheet.getByText('Téléphonie').click();
  await sheet.getByRole('button', { name: fr.label_show_result, exact: true }).click();
  await expect(button(page, /^Ajouter /)).toHaveCount(3);
  await expect(button(page, 'Ajouter Eau')).toBeVisible();
  await button(page, 'Ajouter Pass').click();
  await expect(page.getByText('(4/6)')).toBeVisible();
  await button(page, fr.label_save_service).click();
  const chosen = ['Électricité', 'Factures Brivon', 'Paiement marchand', 'Pass'];
  await expectFavorites(chosen);

  await button(page, 'Choisir').click();
  await expect(button(page, 'Ajouter Pass')).toBeDisabled();
  await button(page, 'Ajouter Retrait').click();
  await button(page, fr.label_save_service).click();
  await expectFavorites([...chosen, 'Retrait']);
  await reload(page);
  await expectFavorites([...chosen, 'Retrait']);

  await app.signIn('2250505050505');
  await expectFavorites(first);
});

test('with the largest text, names fit their cards and no placeholder stays in the sheet', async ({
  page,
  app,
}) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await app.signIn();
  await page.addStyleTag({ content: 'html { font-size: 200% }' });
  await scrollTo(page, button(page, 'Choisir'));
  const card = section(page, 'Mes raccourcis').getByRole('button', { name: 'Électricité' });
  expect(await card.evaluate((one) => one.scrollWidth - one.clientWidth)).toBe(0);
  await button(page, /^2,4 Go 48 min/).click();
  await expect(button(page, /Renouveler$/)).toHaveCount(3);
});
