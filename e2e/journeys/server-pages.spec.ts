/*
 * Opens pages and sheets whose content the server describes, and checks how they load, refresh,
 * fail and take their height. A test asks for the next request first, then opens the page by a
 * link, and gets the request in hand to answer, alter or break. While it is held, the page shows
 * its waiting state, which can be looked at without haste. Sheets are measured against the bottom
 * of the window.
 */
import type { Page, Route } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { type App, expect, test } from '../support/app';
import { button, heading } from '../support/finders';
import { pullDown } from '../support/finger';
import { openByLink } from '../support/links';

const OFFER = { screenName: 'MONTHLY_OFFER' };
const BLOCKS = ['Présentation', 'À l’affiche', 'Offres pour la maison'];
const ABOUT = 'Toute la musique';

const openOffer = (page: Page, app: App) =>
  openByLink(page, app, { routeName: '/BasicScreenPagePath', body: OFFER });

/** The page's next request for the offer, for the test to answer. */
function nextRequest(page: Page): Promise<Route> {
  return new Promise((resolve) => {
    // The route stays in place after its first catch. This flag makes it hand over a single
    // request and pass later ones on to the routes set before it or to the server, so several
    // calls can follow each other in one test.
    let isTaken = false;
    void page.route('**/screens/data', (route) => {
      if (isTaken || route.request().postDataJSON()?.screenName !== OFFER.screenName) return route.fallback();
      isTaken = true;
      resolve(route);
    });
  });
}

test('a page shows where its blocks will be, then the blocks, above a button that stays in place', async ({
  page,
  app,
}) => {
  await app.signIn();
  // Asked for before the page opens; otherwise the request could be gone before the route is
  // there.
  const asked = nextRequest(page);
  await openOffer(page, app);
  const titles = page.getByRole('main').last().getByRole('heading', { level: 2 });
  // The request is still unanswered here, so these titles can't come from its answer.
  await expect(titles).toHaveText(BLOCKS);
  await expect(page.getByText(ABOUT)).toBeHidden();

  await (await asked).fallback();
  await expect(page.getByText(ABOUT)).toBeVisible();
  await expect(titles).toHaveText(BLOCKS);

  // A low window forces the page to scroll, which the check on the button needs.
  await page.setViewportSize({ width: 360, height: 400 });
  const order = button(page, 'En profiter');
  const place = await order.boundingBox();
  // The wheel acts on what lies under the pointer, so it has to be over the scrolling part first.
  await page.getByText(ABOUT).hover();
  await page.mouse.wheel(0, 2000);
  await expect(page.getByText(ABOUT)).not.toBeInViewport();
  expect(await order.boundingBox()).toEqual(place);
});

test('a page that is pulled down keeps what it shows until the newer one is there', async ({ page, app }) => {
  await app.signIn();
  await openOffer(page, app);
  await expect(page.getByText(ABOUT)).toBeVisible();
  // Once it has come to rest.
  await button(page, 'En profiter').click({ trial: true });
  const asked = nextRequest(page);
  await pullDown(page, { x: 180, y: 250 }, 300);
  const request = await asked;
  await expect(page.getByText(ABOUT)).toBeVisible();
  // Fetches the real answer and changes one phrase, so that the newer page can be told from the
  // one shown before.
  const response = await request.fetch();
  await request.fulfill({
    response,
    body: (await response.text()).replace(ABOUT, 'Tout le sport'),
  });
  await expect(page.getByText('Tout le sport')).toBeVisible();
  await expect(page.getByText(ABOUT)).toBeHidden();
});

test('whatever goes wrong is named, and the next try can succeed', async ({ page, app }) => {
  await app.signIn();
  let asked = nextRequest(page);
  await openOffer(page, app);
  // Pairs a way to fail with the title it must lead to: a server error, a broken connection, and
  // an answer that isn't JSON although its status is fine.
  const failures: [(request: Route) => Promise<void>, string][] = [
    [(request) => request.fulfill({ status: 500, json: {} }), fr.title_error_general],
    [(request) => request.abort(), fr.error_connexion],
    [(request) => request.fulfill({ contentType: 'text/html', body: '<html>' }), fr.title_error_general],
  ];
  for (const [fail, title] of failures) {
    await fail(await asked);
    await expect(page.getByText(title)).toBeVisible();
    // The next request is awaited before the click that causes it. Three failures thus use up
    // three requests, and the fourth, caught in the last round, is let through below.
    asked = nextRequest(page);
    await button(page, fr.label_btn_try_again).click();
  }
  await (await asked).fallback();
  await expect(page.getByText(ABOUT)).toBeVisible();
});

test('a sheet takes as much of the screen as the server says', async ({ page, app }) => {
  await app.signIn();
  // Heights in pixels for a window 800 high: 320, 480, 640 and 800 are 40, 60, 80 and 100 percent,
  // and a sheet without a given size takes half.
  for (const [bottomSheetHeight, height] of [
    ['small', 320],
    ['medium', 480],
    ['large', 640],
    ['full', 800],
    [undefined, 400],
  ] as const) {
    await openByLink(page, app, {
      routeName: '/BasicBottomSheetPath',
      typeDestination: 'bottomSheet',
      bottomSheetHeight,
      body: OFFER,
    });
    const sheet = page.getByRole('dialog', { name: 'L’offre du mois' });
    await expect(sheet.getByRole('button', { name: 'En profiter' })).toBeInViewport();
    // Polls because the sheet may still be moving. For 'small' the top must be at 800 - 320 = 480,
    // which puts the lower edge on the bottom of the window.
    await expect.poll(() => sheet.boundingBox()).toMatchObject({ y: 800 - height, height });
  }
});

test('a page inside a sheet gives the sheet its own height, until it is left', async ({ page, app }) => {
  const inSheet = (routeName: string, bottomSheetHeight: string, screenName: string) => ({
    routeName,
    bottomSheetHeight,
    typeDestination: 'bottomSheet',
    typeScreen: 'data',
    body: { screenName },
  });
  // A button for the foot of the first page that leads to a second one inside the same sheet, with
  // a larger height of its own. The flags are texts, not booleans.
  const onward = {
    organismName: 'org_sticked_buttons',
    labelButton: 'Conditions',
    enableConfirm: 'true',
    goToDestination: 'true',
    destinationModel: {
      ...inSheet('/BasicScreenPagePathChild', 'large', 'OFFER_TERMS'),
      access_mode: { accessTo: 'WALLET', enable: 'true' },
    },
  };
  await app.signIn();
  const asked = nextRequest(page);
  await openByLink(page, app, inSheet('/BasicBottomSheetRouterPath', 'small', OFFER.screenName));
  // The answer consists of nothing but the footer, so the button is the one thing on the page to
  // go on with.
  await (await asked).fulfill({ json: { footer: { onward } } });
  const box = () => page.getByRole('dialog').boundingBox();
  await expect.poll(box).toMatchObject({ y: 480, height: 320 });
  await button(page, 'Conditions').click();
  await expect.poll(box).toMatchObject({ y: 160, height: 640 });
  // Going back leaves the inner page, not the sheet: the dialog is still there and returns from
  // 640 to 320.
  await page.goBack();
  await expect.poll(box).toMatchObject({ y: 480, height: 320 });
});

test('pages without a template and the app’s own are shown as any other, in sheets too', async ({
  page,
  app,
}) => {
  await app.signIn();
  // The same two pages are opened first as a page and then as a sheet, and must show the same
  // headings in both.
  for (const routeName of ['/BasicScreenPagePath', '/BasicBottomSheetPath']) {
    const open = (screenName: string, typeScreen: string, body: object = {}) =>
      openByLink(page, app, { routeName, screenName, typeScreen, body: { screenName, ...body } });
    await open('OFFER_TERMS', 'data');
    await expect(heading(page, 'Conditions de l’offre')).toBeVisible();
    await expect(page.getByText(ABOUT)).toBeVisible();
    await open('PAY_MERCHANT_SCAN_ENTER_AMOUNT', 'inApp', { merchantCode: '123456' });
    await expect(heading(page, 'Maquis Chez Tantie')).toBeVisible();
  }
});
