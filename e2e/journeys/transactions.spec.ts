import type { Page } from '@playwright/test';
import { type App, expect, test } from '../support/app';
import { button, heading } from '../support/finders';
import { openHistoryFromHome } from '../support/home';
import { enterSecretCode } from '../support/secret-code';

const rows = (page: Page) => page.getByRole('button', { name: /^0\d .*FCFA/ });
const searchField = (page: Page) => page.getByRole('textbox', { name: 'Saisissez un numéro' });

async function openHistory(page: Page, app: App, count: number) {
  await app.sandbox('/sandbox/transactions', { msisdn: '2250707070707', count });
  await app.signIn();
  await openHistoryFromHome(page);
  await expect(rows(page).first()).toBeVisible();
}

const scrollToEnd = (page: Page) =>
  heading(page, 'Mes opérations').evaluate((title) => title.closest('[data-scrolls]')?.scrollTo(0, 1e6));

const scrollUntil = (page: Page, count: number) =>
  expect(async () => {
    await scrollToEnd(page);
    expect(await rows(page).count()).toBeGreaterThanOrEqual(count);
  }).toPass();

test('the history is searched, read to its end and filtered, and gives a receipt', async ({ page, app }) => {
  await openHistory(page, app, 45);
  await searchField(page).fill('+225 07 00 00 00 45 ');
  await expect(rows(page)).toHaveCount(1);
  await searchField(page).fill('999');
  await expect(heading(page, 'Aucun résultat')).toBeVisible();
  await button(page, 'Effacer').click();
  await scrollUntil(page, 45);
  await expect(rows(page)).toHaveCount(45);

  await button(page, 'Filtrer').click();
  const sheet = page.getByRole('dialog');
  await sheet.getByRole('button', { name: 'Argent reçu' }).click();
  await sheet.getByRole('button', { name: 'Filtrer', exact: true }).click();
  await expect(rows(page)).toHaveCount(11);
  await expect(sheet).toHaveCount(0);

  await button(page, 'Filtrer').click();
  await expect(sheet.getByRole('button', { name: 'Argent reçu', pressed: true })).toBeVisible();
  await sheet.getByRole('button', { name: 'Argent reçu' }).click();
  await page.getByLabel('Date de début').click();
  await page.locator('[data-today] button').click();
  await sheet.getByRole('button', { name: 'Filtrer', exact: true }).click();
  await expect(rows(page)).toHaveCount(1);

  await expect(sheet).toHaveCount(0);
  await rows(page).click();
  await sheet.getByRole('button', { name: 'Reçu', exact: true }).click();
  await page.evaluate(() => {
    const share = async ({ files }: ShareData) => Object.assign(window, { shared: files?.[0]?.name });
    Object.assign(navigator, { canShare: () => true, share });
  });
  await button(page, 'Partager le reçu').click();
  await expect.poll(() => page.evaluate('window.shared')).toBe('Reçu BM1000000000.pdf');
  const download = page.waitForEvent('download');
  await button(page, 'Télécharger le reçu').click();
  expect((await download).suggestedFilename()).toContain('BM1000000000.pdf');
  await expect(button(page, 'Ouvrir')).toBeVisible();
});

test('a refused code is not sent a second time: the history asks for it anew', async ({ page, app }) => {
  await app.signIn();
  await app.fault({
    path: '/wallet-transactions/history',
    status: 400,
    answer: { code: 'BR_200_200-PIN_INCORRECT_1' },
  });
  await openHistoryFromHome(page);
  await expect(heading(page, 'Votre code secret est erroné')).toBeVisible();
  await expect(button(page, 'Réessayer')).toHaveCount(0);
  await button(page, 'Retour').last().click();
  await button(page, 'Historique').click();
  await enterSecretCode(page, '2580');
  await expect(rows(page).first()).toBeVisible();
});

test('a long history keeps its rows when a page fails, and shows no answer to an old search', async ({
  page,
  app,
}) => {
  await openHistory(page, app, 2000);
  await scrollUntil(page, 60);
  await app.fault({ path: '/wallet-transactions/history', status: 500 });
  await expect(async () => {
    await scrollToEnd(page);
    expect(await button(page, 'Réessayer').count()).toBe(1);
  }).toPass();
  const kept = await rows(page).count();
  expect(kept).toBeGreaterThanOrEqual(60);
  await button(page, 'Réessayer').click();
  await scrollUntil(page, kept + 20);

  let letAnswer = () => {};
  const held = new Promise<void>((resolve) => (letAnswer = resolve));
  await page.route('**/wallet-transactions/search', (route) => held.then(() => route.continue()), {
    times: 1,
  });
  const asked = page.waitForRequest('**/wallet-transactions/search');
  await searchField(page).fill('0700');
  const old = await asked;
  await searchField(page).fill('0700002000');
  await expect(rows(page)).toHaveCount(1);
  letAnswer();
  await (await old.response())?.finished();
  await rows(page).click();
  await expect(page.getByText('BM1000001999')).toBeVisible();
});
