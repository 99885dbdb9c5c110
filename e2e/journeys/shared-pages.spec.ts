/*
 * Follows the pages that other parts of the app lead to: PDF documents, terms, videos, stories and
 * web pages in a frame. A test gets there from the home page, by a link or through a page made up
 * for it, and then uses the viewer as a customer would. Failures are staged with routes or with
 * addresses that can't be opened, and must end in a message with a way on or back. Waits for
 * downloads, requests and popups begin before the click that causes them.
 */
import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { pdf } from '../../sandbox/kit/pdf';
import { texts as fr } from '../../src/l10n/fr';
import { expect, test } from '../support/app';
import { button, heading } from '../support/finders';
import { scrollTo } from '../support/home';
import { hears } from '../support/keyboard';
import { openByLink, openPageOf } from '../support/links';

/**
 * An entry may lie further down the home page, so it is scrolled to before the click.
 */
const tapOnHome = async (page: Page, name: string) => (await scrollTo(page, button(page, name))).click();

test('a receipt is saved as a file, and a PDF reader opens it', async ({ page, app }) => {
  // The oldest browsers that the build is made for don't have it, and the PDF library calls it.
  await page.addInitScript(() => Reflect.deleteProperty(Promise, 'withResolvers'));
  const text = pdf('Reçu 42', ['Montant : 500 FCFA']);
  const quickActions = [{ label: 'Télécharger', actionType: 'DOWNLOAD', title: 'Reçu 42', text }];
  await openPageOf(page, app, { actions: { organismName: 'org_quickactions_small', quickActions } });
  const saved = page.waitForEvent('download');
  await button(page, 'Télécharger').click();
  expect((await saved).suggestedFilename()).toBe('Reçu 42.pdf');
  // The text is base64, so reading the file in the same form compares it byte for byte with what
  // the page was given.
  expect(await readFile(await (await saved).path(), 'base64')).toBe(text);
  await button(page, fr.label_open).click();
  // Painted letters can't be read back from a canvas; the check finds the words only if the
  // element also holds them as text.
  await expect(page.locator('canvas')).toContainText('Montant : 500 FCFA');
});

test('a document is fetched without the session, can be tried again, and shared', async ({ page, app }) => {
  await app.signIn();
  // Aborts the first request only, so the retry below gets the real document.
  await page.route('**/documents/*', (route) => route.abort(), { times: 1 });
  await tapOnHome(page, 'Conditions en PDF');
  await expect(page.getByText(fr.label_error_media)).toBeVisible();
  const asked = page.waitForRequest('**/documents/*');
  await button(page, fr.label_btn_try_again).click();
  expect(await (await asked).allHeaders()).not.toHaveProperty('authorization');
  await expect(page.locator('canvas')).toContainText('Votre code secret');
  const saved = page.waitForEvent('download');
  await button(page, fr.label_share_this).click();
  expect((await saved).suggestedFilename()).toBe('Conditions en PDF.pdf');
});

test('a link can’t name a document that isn’t behind https', async ({ page, app }) => {
  await app.signIn();
  // The address holds a well-formed PDF, so a damaged file can't be the reason for the message.
  const itemId = `data:application/pdf;base64,${pdf('Faux reçu', [])}`;
  await openByLink(page, app, { routeName: '/PdfPagePath', itemId });
  await expect(page.getByText(fr.label_error_media)).toBeVisible();
});

test('a document on another host, which the app may not read, opens in the browser', async ({
  page,
  app,
}) => {
  await app.signIn();
  const itemId = 'https://files.example/terms.pdf';
  // Set on the context because the document opens in a new tab, which routes of this page wouldn't
  // cover.
  await page.context().route(itemId, (route) => route.fulfill({ body: 'the terms' }));
  // Refused as by the page's policy, but without its line in the console.
  await page.addInitScript((refused) => {
    // Keeps the browser's own function before it is replaced, as other addresses still need it.
    // The refused one fails with a TypeError, the error that fetch gives for a blocked request.
    const send = fetch;
    window.fetch = (url, init) =>
      String(url) === refused ? Promise.reject(new TypeError()) : send(url, init);
  }, itemId);
  await openByLink(page, app, { routeName: '/PdfPagePath', itemId });
  const [tab] = await Promise.all([
    page.waitForEvent('popup'),
    button(page, fr.label_open_in_browser).click(),
  ]);
  await expect(tab).toHaveURL(itemId);
});

test('the terms say when they can’t be loaded, and come at the next try', async ({ page, app }) => {
  await app.signIn();
  await page.route('**/screens/data', async (route) => {
    if (route.request().postDataJSON()?.screenName !== 'TERMS') return route.fallback();
    await route.fulfill({ status: 500, json: {} });
    // Removes the routes of this page after the one failure, so that the next try reaches the
    // server.
    await page.unrouteAll();
  });
  await tapOnHome(page, 'Nos conditions');
  await button(page, fr.label_btn_try_again).click();
  await expect(heading(page, '2. Votre code secret')).toBeVisible();
});

test('a video seeks and goes full screen', async ({ page, app }) => {
  await app.signIn();
  await tapOnHome(page, 'Tavik en vidéo');
  const video = page.locator('video');
  // Playback has to have begun; a position other than 0 shows that the video loaded and runs.
  await expect(video).not.toHaveJSProperty('currentTime', 0);
  // Paused so that the position stands still while it is compared after seeking.
  await video.evaluate((element: HTMLVideoElement) => element.pause());
  const played = () =>
    video.evaluate(({ currentTime, duration }: HTMLVideoElement) => currentTime / duration);
  await page.getByRole('slider').focus();
  // A tap lands in the middle of the slider, hence a share of 0.5 of the length; with one decimal
  // the difference must stay below 0.05.
  await page.getByRole('slider').tap();
  await expect.poll(played).toBeCloseTo(0.5, 1);
  await button(page, fr.label_full_screen).click();
  await expect(page.locator(':fullscreen video')).toBeVisible();
  await button(page, fr.label_exit_full_screen).click();
  await button(page, fr.label_close).click();
  await expect(video).toHaveCount(0);
});

test('a video that can’t be opened says so, with a way back', async ({ page, app }) => {
  await app.signIn();
  await openByLink(page, app, { routeName: '/FullScreenMediaPage', itemId: '/nothing.webm' });
  await expect(page.getByText(fr.label_error_media)).toBeVisible();
  await button(page, fr.label_btn_back).click();
  await expect(page.getByRole('navigation')).toBeVisible();
});

test('a strip of stories plays to its end and closes', async ({ page, app }) => {
  await app.signIn();
  await tapOnHome(page, 'Restez prudent');
  await expect(page.getByRole('img', { name: 'La Coupe' })).toBeVisible();
  // Nothing is tapped after the story opens, so the button can go away only when the strip closes
  // by itself.
  await expect(button(page, fr.label_next_picture)).toBeHidden();
  await expect(page.getByRole('navigation')).toBeVisible();
});

test('a story stands still on a broken picture; taps and swipes pass one without pictures', async ({
  page,
  app,
}) => {
  // Picture addresses are made of title and index: story('a', 2) has /a0.png and /a1.png, and
  // story('b', 0) has none.
  const story = (title: string, count: number) => ({
    title,
    items: Array.from({ length: count }, (_, index) => ({ type: 'IMAGE', value: `/${title}${index}.png` })),
  });
  const items = [story('a', 2), story('b', 0), story('c', 1)];
  const destinationModel = { routeName: '/FullScreenStoryPage' };
  await openPageOf(page, app, { stories: { organismName: 'org_story_carousel', items, destinationModel } });
  // Looks for the element and not for a visible picture, since an image that fails to load may not
  // be shown.
  const shows = (name: string) => expect(page.locator(`img[src="/${name}.png"]`)).toBeAttached();
  await button(page, 'a').click();
  await expect(page.getByRole('img', { name: fr.label_error_media })).toBeVisible();
  await hears(page, 'a');
  // Goes from a0 to a1, back, and to a1 again; the step after that passes b, which has no
  // pictures, and lands on c0.
  for (const [label, name] of [
    [fr.label_next_picture, 'a1'],
    [fr.label_previous_picture, 'a0'],
    [fr.label_next_picture, 'a1'],
    [fr.label_next_picture, 'c0'],
  ] as const) {
    await button(page, label).press('Enter');
    await shows(name);
  }
  await button(page, fr.label_next_picture).hover();
  // Dragging with the button held is taken as a swipe to the story before. From c it passes b
  // again and opens a at its first picture, not at a1 where it was left.
  await page.mouse.down();
  await page.mouse.move(300, 400);
  await page.mouse.up();
  await shows('a0');
});

test('a link to a story that is over leads back', async ({ page, app }) => {
  await app.signIn(undefined, { at: '/?routeName=Any&entityType=STORY&itemId=99' });
  await button(page, fr.label_btn_back).click();
  await expect(page.getByRole('navigation')).toBeVisible();
});

test('a web page shows under its chip, and Back goes through its own history first', async ({
  page,
  app,
}) => {
  await app.signIn();
  await tapOnHome(page, 'Actualités');
  const magazine = page.frameLocator('iframe');
  const article = magazine.getByRole('link', { name: 'La 5G arrive à Bouaké' });
  // Following a link inside the frame adds an entry to the history that the frame shares with the
  // app.
  await article.click();
  await page.getByRole('tab', { name: 'À l’affiche' }).click();
  await expect(page.locator('iframe')).toBeHidden();
  await page.getByRole('tab', { name: 'Le magazine' }).click();
  await expect(page.getByRole('tab', { selected: true })).toHaveText('Le magazine');
  // The article is still open after the change of chips, so the frame was hidden and not loaded
  // anew.
  await expect(magazine.getByText('Le centre-ville est couvert')).toBeVisible();
  // The first step back returns the frame from the article to its list; the second, below, leaves
  // the web page for the app.
  await page.evaluate(() => history.back());
  await expect(article).toBeVisible();
  await page.evaluate(() => history.back());
  await expect(page.getByRole('navigation')).toBeVisible();
});
