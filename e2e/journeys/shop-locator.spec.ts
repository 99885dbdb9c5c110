import type { Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { expectAccessible } from '../support/accessible';
import { expect, test } from '../support/app';
import { catchLinks, enterAsGuest, openAssistance } from '../support/assistance';
import { launchOptions } from '../support/chromium';
import { button, heading } from '../support/finders';
import { pressBack, pullDown } from '../support/finger';

// Machines without a graphics card draw the map in software.
test.use({
  launchOptions: launchOptions('--enable-unsafe-swiftshader'),
  geolocation: { latitude: 5.33, longitude: -4.021 },
  permissions: ['geolocation'],
});

const tiles = (page: Page) => page.getByRole('button').filter({ hasText: /^Brivon .*(Ouvert|Fermé)/ });
const markers = (page: Page) => page.getByRole('button', { name: /^Brivon / }).filter({ hasNotText: /./ });

const scrollTo = (page: Page, count: number) =>
  expect(async () => {
    await tiles(page).last().scrollIntoViewIfNeeded();
    await expect(tiles(page)).toHaveCount(count, { timeout: 1000 });
  }).toPass({ timeout: 90_000 });

/** Does it, and finds the list to be the server's answer to the search that this has sent. */
async function search(page: Page, action: () => Promise<void>) {
  const answered = page.waitForResponse(
    (response) => response.url().endsWith('/store/stores') && response.request().postDataJSON().offset === 0,
  );
  await action();
  const response = await answered;
  const stores: { name: { value: string }[] }[] = await response.json();
  await expect(tiles(page)).toHaveText(stores.map(({ name }) => new RegExp(`^${name[0]?.value}`)));
  return response.request().postDataJSON();
}

for (const who of ['customer', 'guest']) {
  test(`a ${who} finds the nearest stores, filters them and asks for the way`, async ({ page, app }) => {
    await (who === 'guest' ? enterAsGuest(page) : app.signIn());
    const opened = await catchLinks(page);
    const first = await search(page, () =>
      who === 'guest' ? button(page, 'Boutiques').click() : openAssistance(page, fr.label_shop_locator),
    );
    expect(first).toEqual({
      ...{ offset: 0, limit: 50, lang: 'fr', tenantId: 'ci', isOpen: false, city: '', hasServices: [] },
      geoDistance: { distance: 20_000_000, location: { lat: 5.33, lon: -4.021 } },
    });
    await expect(tiles(page).first()).toHaveText(/Plateau.*\d+ m$/);

    const name = String(await markers(page).first().getAttribute('aria-label'));
    await expectAccessible(page);
    await markers(page).first().click();
    await expect(heading(page, name)).toBeVisible();
    await button(page, 'Itinéraire').click();
    expect(await opened()).toEqual([expect.stringMatching(/maps.*query=5\.3\d+%2C-4\.0/)]);

    await button(page, fr.label_store_list).click();
    await scrollTo(page, 120);
    const validate = async () => {
      await button(page, fr.label_validate).click();
      await expect(page.getByRole('dialog')).toHaveCount(0);
    };
    await button(page, fr.label_btn_city).click();
    await page.getByRole('textbox').fill('xyz');
    await expect(heading(page, fr.label_no_city)).toBeVisible();
    await page.getByRole('textbox').fill('bouake');
    await page.getByRole('radio').check();
    expect(await search(page, validate)).toMatchObject({ city: 'Bouaké' });
    await expect(tiles(page)).toHaveCount(8);

    await button(page, fr.label_services).click();
    await button(page, fr.label_item_brivon_money_customer_service).click();
    await page.getByRole('checkbox', { name: 'Dépôt et retrait' }).check();
    await search(page, validate);
    await button(page, fr.label_services).click();
    await page.getByRole('checkbox', { name: 'Ouverture de compte' }).check();
    await pressBack(page);
    await button(page, fr.label_btn_city).click();
    await page.getByRole('radio', { name: 'Daloa' }).check();
    await pressBack(page);
    const filter = await search(page, () => button(page, fr.label_btn_open_now).click());
    expect(filter).toMatchObject({ city: 'Bouaké', hasServices: ['cash'], isOpen: true });
    await expect(tiles(page).filter({ hasText: 'Fermé' })).toHaveCount(0);

    await button(page, fr.label_btn_city).evaluate((chip) => chip.scrollIntoView());
    await expect(button(page, fr.label_clear_filter)).toBeInViewport({ ratio: 0.9 });
    await search(page, () => button(page, fr.label_clear_filter).click());
    await scrollTo(page, 120);
  });
}

test('the map follows the customer on demand, and the list follows the finger', async ({ page, context }) => {
  await enterAsGuest(page);
  await button(page, 'Boutiques').click();
  await expect(markers(page).first()).toBeVisible();
  const moved = await search(page, () => context.setGeolocation({ latitude: 5.4, longitude: -3.95 }));
  expect(moved.geoDistance.location).toEqual({ lat: 5.4, lon: -3.95 });
  const customer = page.locator('.maplibregl-marker[aria-hidden]');
  await expect(customer).not.toBeInViewport();
  await button(page, fr.label_my_position).click();
  await expect(customer).toBeInViewport();

  const top = async () => Number((await button(page, fr.label_store_list).boundingBox())?.y);
  const lowest = await top();
  await pullDown(page, { x: 180, y: lowest + 16 }, -150);
  await expect.poll(top).toBeCloseTo(lowest - 150, -1);
  await pullDown(page, { x: 180, y: lowest - 134 }, 250);
  await expect.poll(top).toBeCloseTo(lowest, -1);
});

test('without the position the list is plain, and every failure has its way on', async ({
  page,
  app,
  context,
}) => {
  await context.clearPermissions();
  await app.signIn();
  const path = '/store/stores';
  const faults = [
    { path, times: 1, status: 503 },
    { path: '/city/cities', times: 1, status: 200, answer: {} },
  ];
  await app.sandbox('/sandbox/faults', { faults });
  await openAssistance(page, fr.label_shop_locator);
  await button(page, fr.label_btn_try_again).waitFor();
  const tryAgain = () => button(page, fr.label_btn_try_again).click();
  expect(await search(page, tryAgain)).toMatchObject({ geoDistance: null });
  await expect(page.locator('canvas')).toHaveCount(0);

  await app.fault({ path, status: 500 });
  await tiles(page).last().scrollIntoViewIfNeeded();
  await expect(page.getByRole('alert')).toBeVisible();
  await expect(tiles(page)).toHaveCount(50);
  await tryAgain();
  await expect(tiles(page)).toHaveCount(100);

  await button(page, fr.label_btn_city).click();
  await tryAgain();
  await expect(page.getByRole('radio')).toHaveCount(6);
  await expectAccessible(page);
  await pressBack(page);

  await context.grantPermissions(['geolocation']);
  await button(page, fr.label_turn_on).click();
  await expect(markers(page).first()).toBeVisible();
});

test('without WebGL the list stands alone, by distance', async ({ page, app }) => {
  await page.addInitScript(() => {
    HTMLCanvasElement.prototype.getContext = () => null;
  });
  await app.signIn();
  await button(page, 'Boutiques').click();
  await expect(tiles(page).first()).toHaveText(/Plateau.*\d+ m$/);
  await expect(button(page, fr.label_store_list)).toHaveCount(0);
});

test('of 2,000 stores the map marks only as many as it has room for', async ({ page, app }) => {
  await app.sandbox('/sandbox/stores', { count: 2000 });
  await app.signIn();
  await page.route('**/store/stores', (route) =>
    route.continue({ postData: { ...route.request().postDataJSON(), limit: 2000 } }),
  );
  await button(page, 'Boutiques').click();
  await expect(page.locator('[data-scrolls] > [aria-busy=false] button')).toHaveCount(2000);
  const marked = page.locator('.maplibregl-marker[aria-label^=Brivon]');
  await expect(marked.first()).toBeVisible();
  expect(await marked.count()).toBeLessThan(80);
});
