/*
 * Walks through the TV catalogue around the player: opening it, browsing and searching, buying,
 * and leaving it again. app.fault and app.sandbox bring about the server’s side of a case, such as
 * a refused request, an ended login or a granted pass, and the page must then recover or show the
 * new state. Two tests also install a fake clock once TV is open, so that programmes end on
 * demand.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../support/app';
import { button, heading } from '../support/finders';
import { back, card, openTv, row } from '../support/tv';

const AWA = '2250707070707';
const TILES = '/tv/v2/Tile/GetTiles';

const tab = (page: Page, name: string) => page.getByRole('tab', { name });

test('a failed or empty bootstrap is tried again, the update is skipped once, and the catalogue opens', async ({
  page,
  app,
}) => {
  // Action 2 gives an update that can be put off with Plus tard; with 3, in the next test, that
  // button must be missing.
  await app.sandbox('/sandbox/tv/update', { action: 2 });
  await app.signIn();
  await app.fault({ path: '/tv/v2/RevadGoBootstrap/DeviceBootstrap', status: 500 });
  // Takes the authorization header of each request to a TV path, undefined where there is none. At
  // the end the set must hold undefined and nothing else, so requests were seen and none carried
  // the header.
  const bearers: unknown[] = [];
  page.on(
    'request',
    (request) => request.url().includes('/tv/') && bearers.push(request.headers().authorization),
  );
  await button(page, 'Tavik TV').click();
  await expect(button(page, 'Réessayer')).toBeVisible();
  // An empty answer with status 200 must count as a failure too: the first Réessayer runs into it,
  // the second gets a real bootstrap.
  await app.fault({ path: '/tv/v2/RevadGoBootstrap/DeviceBootstrap', status: 200, answer: {} });
  await button(page, 'Réessayer').click();
  await button(page, 'Réessayer').click();
  await expect(heading(page, 'Mise à jour disponible')).toBeVisible();
  await button(page, 'Plus tard').click();
  await expect(card(page, 'Reprendre la lecture', 'Deux Dots').getByRole('progressbar')).toBeVisible();

  await tab(page, 'Films').click();
  await button(page, 'Tout voir').click();
  await expect(page.getByRole('listitem')).toHaveCount(18);
  await back(page);

  await tab(page, 'Accueil').click();
  await card(page, 'Nos studios', 'Kora Docs').click();
  await expect(card(page, 'Films', 'Tisserands')).toBeVisible();
  await expect(card(page, 'Chaînes en direct', 'Terres')).toHaveCount(1);
  await card(page, 'Chaînes en direct', 'Terres').click();
  await expect(button(page, 'Lire')).toBeVisible();
  await back(page);
  await back(page);

  await button(page, 'Guide TV').click();
  await expect(row(page, 'Brivon Info').getByRole('button')).toHaveCount(12);
  await expect(row(page, 'Brivon Info').getByRole('button').first()).toContainText('En direct');
  await back(page);

  await button(page, 'Rechercher').click();
  await page.getByRole('textbox').fill('fl');
  await expect(page.getByText('3 caractères minimum')).toBeVisible();
  await page.getByRole('textbox').fill('fleuve');
  await expect(card(page, 'Films', 'La Source du fleuve')).toBeVisible();
  await page.getByRole('textbox').fill('zzzz');
  await expect(page.getByRole('status').getByText('Aucun résultat')).toBeVisible();
  await page.getByRole('textbox').fill('fleuve');
  await card(page, 'Séries', 'Au fil du fleuve').click();
  await expect(heading(page, 'Saison 1')).toBeVisible();
  expect(new Set(bearers)).toEqual(new Set([undefined]));

  await page.goto('/');
  await openTv(page);
});

test('a demanded update can’t be skipped, and a refused login says so', async ({ page, app }) => {
  await app.sandbox('/sandbox/tv/update', { action: 3 });
  await app.signIn();
  // The refusal must leave the customer outside TV, hence no Retour; the second click gets through
  // the login and meets the update.
  await app.fault({ path: '/tv/v2/UlvoAccount/Authenticate', status: 401 });
  await button(page, 'Tavik TV').click();
  await expect(page.getByText('La connexion à Tavik TV a échoué')).toBeVisible();
  await expect(button(page, 'Retour')).toBeHidden();
  await button(page, 'Tavik TV').click();
  await expect(heading(page, 'Mise à jour requise')).toBeVisible();
  await expect(button(page, 'Plus tard')).toBeHidden();
});

test('whatever fails to load offers to try again, and no report holds the token', async ({ page, app }) => {
  await app.signIn();
  await app.fault({ path: TILES, status: 500, times: 2 });
  // Waited for from before the click, or the request could pass unseen. Its URL holds the token
  // that the reports are searched for below.
  const profile = page.waitForRequest(/GetPageContent/);
  await button(page, 'Tavik TV').click();
  const token = new URL((await profile).url()).searchParams.get('token') ?? '';
  await expect(button(page, 'Réessayer')).toBeVisible();

  await app.fault({ path: '/tv/v1/EpgTile/FilterProgramTiles', status: 500 });
  await button(page, 'Réessayer').click();
  await tab(page, 'Direct').click();
  await button(page, 'Réessayer').click();
  await expect(row(page, 'Terres')).toBeVisible();

  await tab(page, 'Films').click();
  await app.fault({ path: '/tv/v1/RevadGoPage/GetSectionContent', status: 500 });
  await button(page, 'Tout voir').click();
  await button(page, 'Réessayer').click();
  await expect(button(page, /Pirogues/)).toBeVisible();

  // The failure report has to be in before the token is looked for: with no events yet, the check
  // after this would pass without proving anything.
  await expect
    .poll(async () => JSON.stringify(await app.events()), { timeout: 15_000 })
    .toContain('Plugin Load Failure');
  expect(JSON.stringify(await app.events())).not.toContain(token);
});

test('a film that was bought meanwhile is unlocked when its page is on top again', async ({ page, app }) => {
  await app.signIn();
  await openTv(page);
  await card(page, 'Films à l’affiche', 'La Lagune rouge').click();
  await expect(button(page, 'Accéder')).toBeVisible();
  await expect(button(page, 'Lire')).toBeHidden();

  await card(page, 'Vous aimerez peut-être', 'Brigade du port').click();
  await expect(button(page, /Épisode 1/).getByRole('img', { name: 'Verrouillé' })).toBeVisible();
  // Granted while the film’s page lies under the series, so only a fresh look on return can turn
  // Accéder into Lire.
  await app.sandbox('/sandbox/tv/grant', { msisdn: AWA, product: 'tv-cinema' });
  await back(page);
  await expect(heading(page, 'La Lagune rouge')).toBeVisible();
  await expect(button(page, 'Lire')).toBeVisible();
  await expect(button(page, 'Accéder')).toBeHidden();
});

test('a login that has run out is renewed, and what the guide or a free series sells can be bought', async ({
  page,
  app,
}) => {
  await app.signIn();
  await openTv(page);
  // Ends the logins on the server while the page is open, so the series below loads only if the
  // page logs in again by itself.
  await app.sandbox('/sandbox/tv/end-logins');
  await card(page, 'Séries du moment', 'Quartier Soleil').click();
  await button(page, 'Saison 1').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Saison 3' }).click();
  await button(page, /Épisode 2/).click();
  await expect(page.getByRole('heading', { name: 'Pass Séries', level: 1 })).toBeVisible();
  await back(page);
  await back(page);

  await button(page, 'Guide TV').click();
  await row(page, 'Arène Sport').getByRole('button').nth(2).click();
  await button(page, 'Accéder').click();
  await expect(page.getByRole('heading', { name: 'Pass Sport', level: 1 })).toBeVisible();
  await back(page);
  // Granted with the programme’s page still open. Opened anew from the guide, the same programme,
  // third in its row as nth counts from zero, must show Lire and not its earlier state.
  await app.sandbox('/sandbox/tv/grant', { msisdn: AWA, product: 'tv-sport' });
  await back(page);
  await row(page, 'Arène Sport').getByRole('button').nth(2).click();
  await expect(button(page, 'Lire')).toBeVisible();
  await expect(button(page, 'Accéder')).toBeHidden();
});

test('a series’ banner opens the series, whose second season is listed whole', async ({ page, app }) => {
  await app.signIn();
  await openTv(page);
  await button(page, 'Bannière 3').click();
  await button(page, /^Quartier Soleil Un petit mensonge/).click();
  // Three episodes in season 1, so finding episode 5 afterwards shows that the list has changed
  // and doesn’t stop at three.
  await expect(button(page, /Épisode \d/)).toHaveCount(3);
  await button(page, 'Saison 1').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Saison 2' }).click();
  await expect(button(page, /Épisode 5 • Le grand jour/)).toBeEnabled();
});

test('a channel moves on when its programme ends, and stays where the session has run out', async ({
  page,
  app,
}) => {
  await app.signIn();
  await openTv(page);
  // Sets the clock to ten past the hour, after TV has opened but before the channel’s page does.
  // 21 minutes on it is 31 past, by when the next programme must have begun; 30 more make it one
  // past the next hour.
  await page.clock.install({ time: new Date().setUTCMinutes(10) });
  await card(page, 'Chaînes en direct', 'Brivon Info').click();
  const next = page.getByRole('listitem').filter({ hasText: 'Programme suivant' });
  // Read before the clock moves, since this is the name that must turn up on air. Without a match
  // the test looks for "none" and fails at the wait after the move.
  const name = /Le Journal|Éco Matin|Face à face|Régions/.exec(await next.innerText())?.[0] ?? 'none';
  const onAir = page.getByRole('paragraph').filter({ hasText: name });
  await expect(onAir).toBeHidden();
  await page.clock.fastForward('21:00');
  await expect(onAir).toBeVisible();
  await expect(next).not.toContainText(name);

  // Both are set before the clock moves, because the move makes the page load its tiles again. The
  // failure must offer Réessayer on the channel’s page and not lead away from it.
  await app.sandbox('/sandbox/expire', { msisdn: AWA });
  await app.fault({ path: TILES, status: 401 });
  await page.clock.fastForward('30:00');
  await button(page, 'Réessayer').click();
  await expect(next).toBeVisible();
});

test('the channel of a programme that has ended since shows what is on air, and sells it', async ({
  page,
  app,
}) => {
  await app.signIn();
  await openTv(page);
  await page.clock.install({ time: new Date().setUTCMinutes(10) });
  await button(page, 'Guide TV').click();
  const ended = row(page, 'Arène Sport').getByRole('button').first();
  // A locator is looked up anew at each use, so the name is kept as text now, while the first
  // programme is still on air.
  const name = /Soir de match|Le Vestiaire|Tous les buts/.exec(await ended.innerText())?.[0] ?? 'none';
  await page.clock.fastForward('01:00:00');
  await ended.click();
  await expect(button(page, 'Accéder')).toBeVisible();
  await expect(page.getByRole('paragraph').filter({ hasText: name })).toBeHidden();
});

test('TV reopened during its logout stays, and the next customer sees nothing of the last', async ({
  page,
  app,
}) => {
  await app.signIn();
  await openTv(page);
  // Holds the logout for a second, so that TV is reopened while it is still under way; the login
  // must survive this.
  await app.fault({ path: '/tv/v1/RevadGoAccount/Logout', delay: 1_000 });
  await back(page);
  await openTv(page);
  await expect(row(page, 'Reprendre la lecture')).toBeVisible();
  expect(await app.sandbox('/sandbox/tv/logins')).toEqual({ numbers: [AWA] });
  await back(page);
  await expect.poll(() => app.sandbox('/sandbox/tv/logins')).toEqual({ numbers: [] });

  await app.signIn('2250505050505');
  await openTv(page);
  // Waits for a row this customer has too, so that the next check can’t pass on a page that is
  // still empty.
  await expect(row(page, 'Films à l’affiche')).toBeVisible();
  await expect(row(page, 'Reprendre la lecture')).toBeHidden();
});
