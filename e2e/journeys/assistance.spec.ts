import type { Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { expectAccessible } from '../support/accessible';
import { expect, test } from '../support/app';
import { catchLinks, enterAsGuest, openAssistance } from '../support/assistance';
import { button, heading } from '../support/finders';
import { pressBack } from '../support/finger';
import { hears } from '../support/keyboard';
import { askForCode, sentCode } from '../support/sign-in';

const field = (page: Page, name: string) => page.getByRole('textbox', { name });
const level = (page: Page, name: string) => page.getByRole('combobox', { name });

async function choose(page: Page, choices: Record<string, string>): Promise<void> {
  for (const [name, value] of Object.entries(choices)) {
    await level(page, name).click();
    await button(page, value).click();
  }
}

async function describeClaim(page: Page): Promise<void> {
  await field(page, fr.label_claim_message).fill('Rien reçu');
  await field(page, fr.label_claim_contact_number).fill('0708080808');
}

for (const who of ['customer', 'guest']) {
  test(`a ${who} makes a claim three levels deep, once for two taps and a lost answer`, async ({
    page,
    app,
  }) => {
    await (who === 'guest' ? enterAsGuest(page) : app.signIn());
    await openAssistance(page, fr.label_claims);
    await button(page, fr.label_create_new_claim).click();
    await expect(level(page, 'Catégorie')).toBeDisabled();
    await hears(page, fr.label_new_claim);
    await choose(page, { Univers: 'Ligne mobile', Catégorie: 'Pass', Motif: 'Pass non activé' });
    await describeClaim(page);
    const send = button(page, fr.label_send_now);
    await expect(send).toBeEnabled();
    await expectAccessible(page);

    await choose(page, { Univers: 'Brivon Money' });
    await expect(level(page, 'Catégorie')).toHaveValue('');
    await expect(level(page, 'Motif')).toHaveValue('');
    await expect(send).toBeDisabled();
    await choose(page, { Catégorie: 'Transfert', Motif: 'Transfert non reçu' });
    await page.route('**/command', (route) => route.fetch().then(() => route.abort()), { times: 1 });
    const sent = page.waitForRequest('**/command');
    const listed = page.waitForRequest((request) => Boolean(request.postData()?.includes('CLAIMS_LIST')));
    await send.evaluate((element: HTMLElement) => [element.click(), element.click()]);
    expect((await sent).postDataJSON()).toEqual({
      actionName: 'CREATE_CLAIM',
      request: {
        characteristics: [
          { key: 'universe', name: 'Brivon Money' },
          { key: 'category', name: 'Transfert' },
          { key: 'reason', name: 'Transfert non reçu' },
          { key: 'priority', name: 'HIGH' },
        ],
        description: 'Rien reçu',
        msisdn: '2250708080808',
      },
    });
    const unknown = page.getByRole('dialog', { name: fr.title_payment_unknown });
    await unknown.getByRole('button', { name: fr.label_ok }).click();
    await listed;
    await send.click();
    await button(page, 'Voir mes réclamations').click();
    const claims = page.getByRole('article');
    await expect(claims.filter({ hasText: 'Transfert non reçu' })).toHaveText([/En attente/]);

    await button(page, fr.label_open).click();
    await button(page, 'Traitées').click();
    await button(page, fr.label_show_result).click();
    await expect(claims).toHaveText(who === 'guest' ? [] : [/Débité deux fois/]);
  });
}

test('a claim whose branch ends early can’t be sent away, outlives a failure and a refusal, and returns to the list', async ({
  page,
  app,
}) => {
  await app.signIn();
  await openAssistance(page, fr.label_claims);
  await expect(page.getByRole('article')).toBeVisible();
  await app.fault({ path: '/screens/data', status: 200, answer: { categories: [{}], options: [] } });
  await button(page, fr.label_create_new_claim).click();
  await button(page, fr.label_btn_try_again).click();
  await choose(page, { Univers: 'Autre demande' });
  await button(page, /^Pays CI/).click();
  await page.getByRole('dialog').getByRole('textbox').fill('nulle part');
  await expect(page.getByRole('status').getByText(fr.title_empty_search)).toBeVisible();
  await pressBack(page);
  await field(page, fr.label_claim_contact_number).fill('2721234567');
  await button(page, fr.label_send_now).tap({ force: true });
  await expect(page.getByText(fr.label_claim_invalid_number_message)).toBeVisible();
  await describeClaim(page);
  await expect(page.getByRole('alert')).toHaveCount(0);

  let release = () => {};
  const held = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route('**/command', (route) => held.then(() => route.fulfill({ status: 500, json: {} })), {
    times: 1,
  });
  await button(page, fr.label_send_now).click();
  const wait = page.locator('dialog[open]');
  await expect(wait).toBeVisible();
  await pressBack(page);
  await page.keyboard.press('Escape');
  await pressBack(page);
  await expect(wait).toBeVisible();
  release();
  await button(page, fr.label_ok).click();
  await expect(field(page, fr.label_claim_message)).toHaveValue('Rien reçu');

  const destination = { tryAgain: true, screenName: 'ADD_CLAIM' };
  const refusal = {
    destinationModel: { routeName: '/SubscriptionFailedPage' },
    screenData: { title: 'Non envoyée', buttonPrimary: { title: 'Renvoyer', destination } },
  };
  await app.fault({ path: '/command', status: 200, answer: refusal, times: 2 });
  await button(page, fr.label_send_now).click();
  await expect(heading(page, 'Non envoyée')).toBeVisible();
  await pressBack(page);
  await expect(field(page, fr.label_claim_message)).toHaveValue('Rien reçu');
  await button(page, fr.label_send_now).click();
  await expect(heading(page, 'Non envoyée')).toBeVisible();

  await page.route('**/command', (route) => route.fetch().then(() => route.fulfill({ json: {} })));
  await button(page, 'Renvoyer').click();
  await expect(page.getByText(fr.label_claim_sent)).toBeVisible();
  await expect(page.getByRole('article')).toHaveText([/Autre demande/, /Débité deux fois/]);
});

test('a claim over which the session ends is there once the same customer has signed in again', async ({
  page,
  app,
}) => {
  await app.signIn();
  await openAssistance(page, fr.label_claims);
  await button(page, fr.label_create_new_claim).click();
  await choose(page, { Univers: 'Autre demande' });
  await describeClaim(page);
  await app.fault({ path: '/command', status: 401 });
  await button(page, fr.label_send_now).click();
  await button(page, fr.label_ok).click();
  await askForCode(page);
  await page.getByLabel('Saisissez le code').fill(await sentCode(app));

  await openAssistance(page, fr.label_claims);
  await button(page, fr.label_create_new_claim).click();
  await expect(field(page, fr.label_claim_message)).toHaveValue('Rien reçu');
  await button(page, fr.label_send_now).click();
  await button(page, 'Voir mes réclamations').click();
  await expect(page.getByRole('article').first()).toHaveText(/Autre demande/);
});

test('chat, help centre, mail and call open', async ({ page, app, context }) => {
  await app.signIn();
  const opened = await catchLinks(page);
  await page.route('**/chat-identity', (route) => route.fulfill({ status: 401 }), { times: 1 });
  await openAssistance(page, fr.label_chat);
  // The backend itself still knows the customer.
  await button(page, fr.label_btn_try_again).click();
  const chat = page.frameLocator('iframe');
  await expect(chat.getByText('Bonjour Awa, je suis Mariam.')).toBeVisible();
  await chat.getByRole('textbox').fill('J’ai perdu ma carte');
  await chat.getByRole('button').click();
  await expect(chat.getByText('Appelez le 0707')).toBeVisible();
  await pressBack(page);

  const tab = context.waitForEvent('page');
  await button(page, fr.label_FAQ).click();
  await expect(heading(await tab, 'Questions fréquentes')).toBeVisible();
  await (await tab).close();

  await button(page, fr.label_customer_service).click();
  await button(page, 'Grand public').click();
  await button(page, 'Envoyer un e-mail').click();
  await expectAccessible(page);
  await button(page, fr.label_contact_customer_service).click();
  await button(page, 'Appel local').click();
  await pressBack(page);
  await pressBack(page);
  await button(page, 'Entreprises').click();
  await button(page, 'Envoyer un e-mail').click();
  expect((await opened()).map(decodeURIComponent)).toEqual([
    'mailto:service.client@brivon.example?subject=Ma demande&body=Bonjour,',
    'tel:0707',
    expect.stringMatching(/^mailto:entreprises@.*Bonjour, Application: Tavik version .+ 2250707070707$/),
  ]);
  await expect
    .poll(async () => JSON.stringify(await app.events()))
    .toMatch(/Chat Button Clicked.*FAQ Clicked.*Public Button.*Contact Us On E-mail.*Entreprise Button/);
});

test('without the settings, a guest still finds the customer service, and chats without a name', async ({
  page,
  app,
}) => {
  await app.fault({ path: '/global-settings', times: 9, status: 200, answer: { faqUrl: 'null' } });
  await enterAsGuest(page);
  await openAssistance(page, fr.label_FAQ);
  await expect(heading(page, fr.title_error_general)).toBeVisible();
  await app.sandbox('/sandbox/faults', { faults: [] });
  await button(page, fr.label_btn_try_again).click();
  const opened = await catchLinks(page);
  await button(page, 'Grand public').click();
  await button(page, 'Envoyer un e-mail').click();
  await button(page, fr.label_contact_customer_service).click();
  await button(page, 'Appel local').click();
  expect(await opened()).toEqual([expect.stringMatching(/^mailto:service/), 'tel:0707']);
  for (let pages = 3; pages; pages--) await pressBack(page);
  await button(page, fr.label_chat).click();
  await expect(page.frameLocator('iframe').getByText('Bonjour, je suis Mariam.')).toBeVisible();
  await pressBack(page);
  await button(page, fr.label_shop_locator).click();
  await expect(page.getByRole('dialog')).toBeVisible();
});

test('a guest whose settings haven’t come yet still gets the help centre', async ({ page, app, context }) => {
  await app.fault({ path: '/global-settings', times: 99, status: 503 });
  await enterAsGuest(page);
  await button(page, fr.label_assistance).first().click();
  await button(page, fr.label_FAQ).waitFor();
  await app.sandbox('/sandbox/faults', { faults: [] });
  const tab = context.waitForEvent('page');
  await button(page, fr.label_FAQ).click();
  await expect(heading(await tab, 'Questions fréquentes')).toBeVisible();
});

test('back from the operator’s own claim form, the list is loaded again', async ({ page, app }) => {
  // As when the browser allows no tab: the form opens inside the app.
  await page.addInitScript(() => {
    window.open = () => null;
  });
  const claimUrl = app.server.address.replace('//', '//help.');
  await app.fault({ path: '/global-settings', times: 9, status: 200, answer: { claimUrl } });
  await app.signIn();
  await openAssistance(page, fr.label_claims);
  await button(page, fr.label_create_new_claim).click();
  await expect(page.frameLocator('iframe').getByText('Questions fréquentes')).toBeVisible();
  const reloaded = page.waitForRequest((request) => Boolean(request.postData()?.includes('CLAIMS_LIST')));
  await pressBack(page);
  await reloaded;
});
