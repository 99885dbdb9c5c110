import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import type { Page } from '@playwright/test';
import { prepareZXingModule, readBarcodes } from 'zxing-wasm/reader';
import { texts as fr } from '../../src/l10n/fr';
import { expect, test } from '../support/app';
import { button, heading, tab } from '../support/finders';
import { pressBack, resultRead } from '../support/finger';
import { scrollTo } from '../support/home';
import { openByLink } from '../support/links';
import { chooseTickets, openChip, openMusicService } from '../support/marketplace';
import { walletMovements } from '../support/money';
import { confirmWithCode, enterSecretCode } from '../support/secret-code';

async function pay(page: Page): Promise<void> {
  await button(page, 'Confirmer').dblclick();
  await enterSecretCode(page, '2580');
  await heading(page, 'Paiement réussi').waitFor();
  await resultRead(page);
}

async function codeIn(picture: Buffer): Promise<string | undefined> {
  const wasm = await readFile(createRequire(import.meta.url).resolve('zxing-wasm/reader/zxing_reader.wasm'));
  await prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(wasm).buffer }, fireImmediately: true });
  return (await readBarcodes(picture))[0]?.text;
}

test('a service is subscribed to, rated, made a favourite and ended', async ({ page, app }) => {
  await app.signIn();
  await openMusicService(page);
  await button(page, 'S’abonner').click();
  await pay(page);
  expect((await walletMovements(app))[0]).toBe(-500);
  await button(page, 'Voir le service').click();
  await expect(page.getByText('Abonnement actif')).toBeVisible();

  await button(page, 'Donner mon avis').click();
  await expect(button(page, fr.label_save)).toBeDisabled();
  await button(page, '4/5').click();
  await page.getByRole('textbox', { name: fr.label_write_review }).fill('Très bon son');
  await app.fault({ path: '/common/reviews', status: 500 });
  await button(page, fr.label_save).click();
  await expect(page.getByRole('dialog').getByRole('alert')).toBeVisible();
  await button(page, fr.label_save).click();
  const reviews = page.getByRole('article');
  await expect(reviews.first()).toContainText('Très bon son');
  await expect(reviews.first().getByRole('img', { name: '4/5' })).toBeVisible();
  await expect.poll(async () => JSON.stringify(await app.events())).toMatch(/Item Rated.*"rating_stars":4/);

  await button(page, fr.label_btn_see_all).click();
  await expect(page.getByRole('heading', { name: fr.label_rating_reviews, level: 1 })).toBeVisible();
  await expect(async () => {
    await reviews.last().scrollIntoViewIfNeeded();
    expect(await reviews.count()).toBe(24);
  }).toPass();
  await button(page, 'Modifier mon avis').click();
  await page.getByRole('textbox', { name: fr.label_write_review }).fill('Son <net>, puis faible');
  await button(page, fr.label_save).click();
  await expect(reviews.first()).toContainText('Son <net>, puis faible');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await button(page, 'Modifier mon avis').click();
  await expect(page.getByRole('textbox', { name: fr.label_write_review })).toHaveValue(
    'Son <net>, puis faible',
  );
  await pressBack(page);
  await pressBack(page);

  await button(page, 'Options').click();
  await button(page, 'Ajouter aux favoris').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await button(page, 'Options').click();
  await expect(button(page, 'Retirer des favoris')).toBeVisible();
  await button(page, 'Lire les avis').click();
  await expect(page.getByRole('heading', { name: fr.label_rating_reviews, level: 1 })).toBeVisible();
  await pressBack(page);

  await button(page, 'Se désabonner').click();
  await page.getByRole('radio', { name: 'Une autre raison' }).check();
  const unsubscribe = button(page, 'Se désabonner').last();
  await expect(unsubscribe).toBeDisabled();
  const reason = page.getByRole('textbox', { name: fr.label_type_reason });
  await reason.fill('x'.repeat(500));
  await app.fault({
    path: '/marketplace/unsubscribe',
    status: 400,
    answer: { code: 400, message: 'Pas ce soir.' },
  });
  await unsubscribe.click();
  await expect(page.getByText('Pas ce soir.')).toBeVisible();
  await expect(reason).toHaveValue('x'.repeat(350));
  const end = '**/marketplace/unsubscribe';
  await page.route(end, (route) => route.fetch().then(() => route.abort()), { times: 1 });
  await unsubscribe.click();
  // The service behind shows what nobody has told.
  await expect(page.locator('main').getByText('Abonnement actif')).toHaveCount(0);
  await unsubscribe.click();
  await expect(page.getByText(fr.label_success_feedback_unsubscribe)).toBeVisible();
  await expect(reason).toHaveCount(0);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(button(page, 'S’abonner')).toBeVisible();
});

test('tickets are booked once, and their PDF holds their codes', async ({ page, app }) => {
  await app.signIn();
  const before = (await walletMovements(app)).length;
  await chooseTickets(page);
  await expect(page.getByText('2 × Standard, 1 × Carré or')).toBeVisible();
  await pay(page);
  expect((await walletMovements(app)).slice(0, -before)).toEqual([-25_000]);
  await button(page, 'Voir mes billets').click();
  const codes = page.getByRole('img', { name: fr.label_ticket_number });
  await expect(codes).toHaveCount(3);
  const reference = (await codes.first().getAttribute('aria-label'))?.split(' ').at(-1);
  expect(reference).toMatch(/^TK-/);

  await app.fault({ path: '/command', status: 200, answer: { content: '' } });
  await button(page, 'Télécharger en PDF').click();
  await expect(page.getByText(fr.general_error)).toBeVisible();
  const saved = page.waitForEvent('download');
  await button(page, 'Télécharger en PDF').click();
  expect((await saved).suggestedFilename()).toBe('Mes billets EVT-JAZZ.pdf');
  await button(page, fr.label_open).click();
  await expect.poll(async () => codeIn(await page.locator('canvas').first().screenshot())).toBe(reference);

  await pressBack(page);
  await pressBack(page);
  await button(page, 'Mes billets').click();
  const savedAgain = page.waitForEvent('download');
  await button(page, `${fr.label_download_tickets} Nuit de l’afro-jazz`).click();
  expect((await savedAgain).suggestedFilename()).toBe('Mes billets EVT-JAZZ.pdf');
});

test('a second gift card of the same price has a code of its own, which stays with its payment', async ({
  page,
  app,
}) => {
  const buy = async () => {
    await (await scrollTo(page, button(page, 'Cartes cadeaux'))).click();
    await button(page, /^2\s000 FCFA/).click();
    await confirmWithCode(page);
  };
  await app.signIn();
  await buy();
  await heading(page, 'Carte cadeau achetée').waitFor();
  await button(page, 'Retour à l’accueil').click();
  await buy();
  await page.getByRole('dialog', { name: 'Payer une seconde fois ?' }).waitFor();
  await button(page, fr.label_continue).click();
  await button(page, 'Voir le code').click();
  const copy = await button(page, /^Copier LIVRES-/).getAttribute('aria-label');
  const code = String(copy?.split(' ').at(-1));

  const saved = page.waitForEvent('download');
  await button(page, fr.label_btn_download_receipt).click();
  const receipt = await readFile(await (await saved).path(), 'latin1');
  for (const text of [code, 'Date : ', 'Total : 2 000 FCFA']) expect(receipt).toContain(text);
  await page.getByRole('dialog', { name: fr.label_PDF_Downloaded }).waitFor();
  await pressBack(page);

  await button(page, 'Retour à l’accueil').click();
  await (await scrollTo(page, button(page, new RegExp(`^Librairie de la Riviera.*${code}`)))).click();
  await expect(page.getByRole('dialog')).toContainText(code);
});

test('no tickets lead to the events, which each return to the tab asks for again', async ({ page, app }) => {
  await app.signIn();
  await openByLink(page, app, { routeName: '/MyTicketsPagePath', body: { screenName: 'MY_EVENTS' } });
  await button(page, 'Voir les événements').click();
  const events = page.getByRole('tab', { name: 'Billetterie', selected: true });
  await expect(events).toBeVisible();
  await expect(button(page, /Festival des plages/)).toBeVisible();

  await tab(page, 'Accueil').click();
  const asked = page.waitForRequest((request) =>
    Boolean(request.postData()?.includes('"MARKETPLACE_EVENTS"')),
  );
  await tab(page, 'Marketplace').click();
  await asked;
  await expect(events).toBeVisible();
});

test('a guest browses, and is offered sign-in at the first paid step', async ({ page }) => {
  await page.goto('/');
  await button(page, fr.label_continue_as_guest).click();
  await button(page, fr.label_btn_skip).click();
  await openChip(page, 'Pour vous');
  await button(page, 'Tout voir').first().click();
  await heading(page, 'Tous les événements').waitFor();
  await pressBack(page);
  await button(page, /^Internet à la maison/).click();
  await button(page, /Fibre Max/).click();
  await button(page, /Comparer les offres/).click();
  await expect(page.getByRole('dialog').getByRole('button', { name: 'Box 4G' })).toBeVisible();
  for (let pages = 0; pages < 3; pages++) await pressBack(page);

  await openMusicService(page);
  await heading(page, fr.label_rating_reviews).waitFor();
  await button(page, fr.label_btn_see_all).click();
  await expect(page.getByRole('article').nth(9)).toBeAttached();
  await pressBack(page);
  await button(page, 'S’abonner').click();
  await expect(button(page, fr.label_connect_now)).toBeVisible();
});

test('the choice of seats groups its prices, and its counters and title keep their places in larger text', async ({
  page,
  app,
}) => {
  await app.signIn();
  await openChip(page, 'Billetterie');
  await button(page, /Nuit de l’afro-jazz/).click();
  await button(page, 'Acheter des billets').click();
  await expect(page.getByRole('dialog')).toContainText('15 000 FCFA');

  // Below the texts, the counters would leave room for one kind less.
  await page.addStyleTag({ content: 'html { font-size: 120% }' });
  const counter = page.getByRole('group', { name: 'Standard' });
  const price = page.getByRole('dialog').getByText(/^5\s000\sFCFA$/);
  const belowPrice = async () =>
    Number((await counter.boundingBox())?.y) - Number((await price.boundingBox())?.y);
  await expect.poll(belowPrice).toBeLessThan(0);

  await page.addStyleTag({ content: 'html { font-size: 200% }' });
  const cutOff = (title: Element) => [
    title.scrollWidth - title.clientWidth,
    title.scrollHeight - title.clientHeight,
  ];
  await expect
    .poll(async () => Math.max(...(await heading(page, 'Choisissez vos places').evaluate(cutOff))))
    .toBeLessThan(5);
});
