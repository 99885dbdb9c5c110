import { repeatingPage } from '../../server/relay/watched-page';
import { texts as fr } from '../../src/l10n/fr';
import { expect, test } from '../support/app';
import { button, heading, tab } from '../support/finders';
import { pressBack, reload, resultRead } from '../support/finger';
import { enterSecretCode } from '../support/secret-code';

for (const browser of ['Chrome', 'an older Safari']) {
  test(`money from a partner’s web page counts at its return address, and Back still works after it in ${browser}`, async ({
    page,
    app,
  }) => {
    // Safari has had the Navigation API since version 26.2 only.
    if (browser !== 'Chrome') await page.addInitScript(() => Reflect.deleteProperty(window, 'navigation'));
    await app.signIn();
    await button(page, /^Ajouter 5.000 FCFA$/).click();
    await page.frameLocator('iframe').getByRole('button', { name: 'Payer' }).dblclick();
    await expect(heading(page, 'Argent ajouté')).toBeVisible();
    await button(page, 'Retour à l’accueil').last().click();
    await button(page, 'Brivon Money : Afficher le solde').click();
    await enterSecretCode(page, '2580');
    await expect(page.getByText('130 400')).toBeVisible();

    await tab(page, 'Ma ligne').click();
    await pressBack(page);
    await expect(tab(page, 'Accueil')).toHaveAttribute('aria-current', 'page');
  });
}

test('Back still works after a reload at a partner’s web page in an older Safari', async ({ page, app }) => {
  await page.addInitScript(() => {
    Reflect.deleteProperty(window, 'navigation');
    window.addEventListener('popstate', ({ state }) =>
      Object.assign(window, { isBackAtFirst: !state?.layers }),
    );
  });
  await app.signIn();
  await button(page, /^Ajouter 5.000 FCFA$/).click();
  await page.frameLocator('iframe').getByRole('button', { name: 'Payer' }).click();
  await expect(heading(page, 'Argent ajouté')).toBeVisible();
  await resultRead(page);
  await reload(page);
  await expect(tab(page, 'Accueil')).toBeVisible();
  // The app has wound its history back.
  await page.waitForFunction(() => 'isBackAtFirst' in window && window.isBackAtFirst);
  await tab(page, 'Ma ligne').click();
  await expect(tab(page, 'Ma ligne')).toHaveAttribute('aria-current', 'page');
  await pressBack(page);
  await expect(tab(page, 'Accueil')).toHaveAttribute('aria-current', 'page');
});

test('whoever leaves the card’s page hears that nothing is known once something was sent, declined or not', async ({
  page,
  app,
}) => {
  await app.signIn();
  await button(page, /^Ajouter 5.000 FCFA$/).click();
  const checkout = page.frameLocator('iframe');
  const card = checkout.getByLabel('Numéro de carte');
  await card.click();
  await card.fill('4000');
  await button(page, 'Retour').click();
  await button(page, /^Ajouter 5.000 FCFA$/).click();
  await card.fill('4000 0000 0000 0002');
  await checkout.getByRole('button', { name: 'Payer' }).click();
  await expect(checkout.getByRole('alert')).toContainText('refusé');
  await button(page, 'Retour').click();
  await expect(page.getByRole('dialog')).toContainText(fr.title_payment_unknown);
});

test('a partner knows the customer from page to page, and reaches neither the app nor the token', async ({
  page,
  app,
}) => {
  await app.signIn();
  await button(page, 'Club fidélité').click();
  const club = page.frameLocator('iframe');
  await expect(club.getByRole('heading', { name: 'Bonjour Awa' })).toBeVisible();
  page.once('dialog', (dialog) => dialog.accept());
  const reach = await club.locator('body').evaluate(async () => {
    const readsApp = await Promise.resolve()
      .then(() => Boolean(parent.document))
      .catch(() => false);
    // Kept for this host alone, like those of its server.
    Object.assign(document, {
      cookie: 'cart=1; Domain=club.localhost; SameSite=None; Secure; Partitioned',
    });
    return { readsApp, cookie: document.cookie, query: location.search, answer: confirm('Sure?') };
  });
  // All that the server has written into the address, and no ticket.
  const query = expect.stringMatching(/^\?lang=fr&[^_]*currency=XOF&region=CI$/);
  expect(reach).toEqual({ readsApp: false, cookie: 'cart=1', query, answer: true });
  const usedTicket = String(await page.locator('iframe').getAttribute('src'));

  await club.getByRole('link', { name: 'Vos récompenses' }).click();
  await expect(club.getByText('Un croissant')).toBeVisible();
  await button(page, fr.label_reload).click();
  await expect(club.getByRole('heading', { name: 'Bonjour Awa' })).toBeVisible();

  await page.goto(usedTicket);
  await expect(page.getByText('Connectez-vous à votre compte')).toBeVisible();
});

test('a partner that trusts its cookies greets the next customer on the phone, not the last one', async ({
  page,
  app,
}) => {
  for (const [msisdn, name] of [
    ['2250707070707', 'Awa'],
    ['2250708080808', 'Yasmine'],
  ]) {
    await app.signIn(msisdn);
    await button(page, 'Club fidélité').click();
    await expect(page.frameLocator('iframe').getByRole('heading')).toHaveText(`Bonjour ${name}`);
  }
});

test('a partner’s form goes on to another site with fields of any name', async ({ page }) => {
  const form = 'append=1&setAttribute=2&submit=Bouak%C3%A9';
  const body = repeatingPage([], 'https://bank.example/', [...new URLSearchParams(form)]);
  await page.route('https://club.example/', (route) => route.fulfill({ contentType: 'text/html', body }));
  await page.route('https://bank.example/', (route) => route.fulfill({ body: 'paid' }));
  const sent = page.waitForRequest('https://bank.example/');
  await page.goto('https://club.example/', { waitUntil: 'commit' });
  expect((await sent).postData()).toBe(form);
});
