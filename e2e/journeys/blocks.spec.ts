import type { Page, Route } from '@playwright/test';
import { chime } from '../../sandbox/samples/recordings';
import { texts as fr } from '../../src/l10n/fr';
import { type App, expect, test } from '../support/app';
import { button, heading } from '../support/finders';
import { pressBack, pullDown, reload } from '../support/finger';
import { openPageOf } from '../support/links';
import { enterSecretCode } from '../support/secret-code';

test('an odd value costs a block that value alone, and its neighbours nothing', async ({ page, app }) => {
  const offer = (label: string, value: unknown) => ({
    organismName: 'org_subscribe',
    label,
    price: { value },
  });
  await openPageOf(page, app, {
    a: offer('Offre A', '100'),
    b: offer('Offre B', { odd: true }),
    c: offer('Offre C', '300'),
  });
  await expect(page.getByRole('button', { name: /^Offre [ABC]$/ })).toHaveText([
    'Offre A',
    'Offre B',
    'Offre C',
  ]);
});

test('a block’s picture follows the theme, and is marked as missing only once it has failed', async ({
  page,
  app,
}) => {
  const asked = new Promise<Route>((hold) => page.route('**/by-night.png', hold));
  const thumbnail = { type: 'IMAGE', value: '/icon-192.png', darkValue: '/by-night.png' };
  await openPageOf(page, app, {
    card: { organismName: 'mol_card_description_partial_button', title: 'Offre', thumbnail },
  });
  await expect(page.locator('img[src="/icon-192.png"]')).toBeVisible();

  await page.emulateMedia({ colorScheme: 'dark' });
  await expect(page.locator('img[src="/by-night.png"]')).toBeAttached();
  const mark = page.locator('img[src*="missingpicture"]');
  await expect(mark).toBeHidden();
  await (await asked).abort();
  await expect(mark).toBeVisible();
});

test('a tab whose page doesn’t come says so, and can be tried again', async ({ page, app }) => {
  const screenName = 'MONTHLY_OFFER';
  let isDown = true;
  await page.route('**/screens/data', (route) =>
    isDown && route.request().postDataJSON()?.screenName === screenName
      ? route.fulfill({ status: 500, json: {} })
      : route.fallback(),
  );
  await openPageOf(page, app, {
    tabs: { organismName: 'org_tab_chip_bar', items: [{ label: 'Offre', destinationModel: { screenName } }] },
  });
  await expect(heading(page, fr.title_error_general)).toBeInViewport();
  isDown = false;
  await button(page, fr.label_btn_try_again).click();
  await expect(page.getByText('Toute la musique')).toBeVisible();
});

test('pulling a page down loads its tab again, and a failure leaves the old rows under a word of it', async ({
  page,
  app,
}) => {
  const screenName = 'MONTHLY_OFFER';
  await openPageOf(page, app, {
    tabs: { organismName: 'org_tab_chip_bar', items: [{ label: 'Offre', destinationModel: { screenName } }] },
  });
  await expect(page.getByText('Toute la musique')).toBeVisible();
  await page.getByRole('tab', { name: 'Offre' }).click();
  await page.route('**/screens/data', (route) =>
    route.request().postDataJSON()?.screenName === screenName
      ? route.fulfill({ status: 500, json: {} })
      : route.fallback(),
  );
  await pullDown(page, { x: 180, y: 250 }, 400);
  await expect(page.getByRole('status').getByRole('button', { name: fr.label_btn_try_again })).toBeVisible();
  await expect(page.getByText('Toute la musique')).toBeVisible();
});

const card = (page: Page, text: string) => page.getByRole('article').filter({ hasText: text });
const press = (page: Page, text: string, name: string) =>
  card(page, text).getByRole('button', { name }).click();

/** Announcements A and B, of which B comes only after `letThrough`, and C, which is broken. */
async function openAnnouncements(page: Page, app: App) {
  await page.addInitScript(() => {
    const players = new Set<HTMLMediaElement>();
    const { play } = HTMLMediaElement.prototype;
    HTMLMediaElement.prototype.play = function () {
      players.add(this);
      return play.call(this);
    };
    Object.assign(window, { players });
  });
  let letThrough = () => {};
  const held = new Promise<void>((resolve) => (letThrough = resolve));
  const body = Buffer.from(chime(300).replace(/.*,/, ''), 'base64');
  await page.route('**/voices/*', async (route) => {
    const id = route.request().url().at(-1);
    if (id === 'B') await held;
    await route.fulfill(id === 'C' ? { status: 404 } : { contentType: 'audio/wav', body });
  });
  const items = [...'ABC'].map((id) => ({ id, title: `Annonce ${id}`, audio: { value: `/voices/${id}` } }));
  await openPageOf(page, app, { voices: { organismName: 'org_card_content_vocal_caroussel', items } });
  const sounding = () =>
    page.evaluate(() =>
      [...(window as unknown as { players: Set<HTMLMediaElement> }).players]
        .filter(({ paused }) => !paused)
        .map(({ src }) => src.at(-1)),
    );
  return { sounding, letThrough };
}

test('one announcement sounds at a time, and none after a failure or once the page is left', async ({
  page,
  app,
}) => {
  const { sounding, letThrough } = await openAnnouncements(page, app);
  letThrough();
  await press(page, 'Annonce A', fr.label_play_media);
  await expect(page.getByRole('slider', { name: 'Annonce A' })).toBeVisible();
  expect(await sounding()).toEqual(['A']);
  await press(page, 'Annonce B', fr.label_play_media);
  await expect(page.getByRole('slider', { name: 'Annonce B' })).toBeVisible();
  expect(await sounding()).toEqual(['B']);

  await press(page, 'Annonce C', fr.label_play_media);
  await expect(page.getByText(fr.label_error_audio)).toBeVisible();
  expect(await sounding()).toEqual([]);

  await press(page, 'Annonce A', fr.label_play_media);
  await pressBack(page);
  await expect.poll(sounding).toEqual([]);
  await expect.poll(app.events, { timeout: 30_000 }).toContainEqual(
    expect.objectContaining({
      name: 'Voice Annoncement Play',
      properties: expect.objectContaining({ Voice_annonce_id: 'B', Voice_annonce_name: 'Annonce B' }),
    }),
  );
});

test('an announcement that is stopped while it loads doesn’t start later', async ({ page, app }) => {
  const { sounding, letThrough } = await openAnnouncements(page, app);
  await press(page, 'Annonce B', fr.label_play_media);
  await expect(card(page, 'Annonce B').getByRole('status')).toBeVisible();
  await press(page, 'Annonce B', fr.label_pause);
  letThrough();
  await expect(page.getByRole('slider', { name: 'Annonce B' })).toBeVisible();
  expect(await sounding()).toEqual([]);

  await press(page, 'Annonce B', fr.label_play_media);
  await press(page, 'Annonce B', fr.label_close);
  expect(await sounding()).toEqual([]);
});

test('the wallet’s announcements fall silent on another tab, and a closed one stays away', async ({
  page,
  app,
}) => {
  const [first, second] = ['Protégez votre code secret', 'Des transferts sans frais'];
  const openWallet = async () => {
    await page.getByRole('navigation').getByRole('button').nth(1).click();
    await enterSecretCode(page, '2580');
    await expect(card(page, second)).toBeVisible();
  };
  await page.addInitScript(() => {
    const { play } = HTMLMediaElement.prototype;
    HTMLMediaElement.prototype.play = function () {
      // It must not end by itself.
      this.loop = true;
      return play.call(this);
    };
  });
  await app.signIn();
  await openWallet();
  await press(page, first, fr.label_play_media);
  await expect(page.getByRole('slider', { name: first })).toBeVisible();
  await page.getByRole('navigation').getByRole('button').first().click();
  await expect(page.locator(`button[aria-label="${fr.label_pause}"]`)).toHaveCount(0);

  await reload(page);
  await openWallet();
  await press(page, first, fr.label_close);
  await expect(card(page, first)).toHaveCount(0);
  await reload(page);
  await openWallet();
  await expect(card(page, first)).toHaveCount(0);
});

test('what customers wrote in a review is shown as they typed it', async ({ page, app }) => {
  const typed = '<img src=x onerror=alert(1)>';
  const items = [
    { pseudo: '<b>awa</b>', note: '3', text: typed, reviewStatus: 'PENDING' },
    { text: '&lt;img src=x onerror=alert(1)&gt;', adminResponse: 'Merci', reviewStatus: 'UNPUBLISHED' },
  ];
  const block = { organismName: 'ORG_RATING_REVIEW', section2: { items } };
  await openPageOf(page, app, {
    shown: { ...block, activeReview: 'true' },
    inactive: block,
    last: { organismName: 'org_subscribe', label: 'Offre' },
  });
  await expect(button(page, 'Offre')).toBeVisible();
  await expect(page.getByRole('article')).toHaveText([
    `<<b>awa</b>${fr.label_status_pending}${typed}`,
    `#${fr.label_status_rejected}${typed}${fr.label_username_review_admin}Merci`,
  ]);
  await expect(page.getByRole('img', { name: '3/5' })).toBeVisible();
  await expect(page.locator('img[src=x]')).toHaveCount(0);
});
