import type { Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { expect, test } from '../support/app';
import { button, heading, tab } from '../support/finders';
import { pressBack, pullDown, reload } from '../support/finger';
import { scrollTo } from '../support/home';
import { confirmWithCode, enterSecretCode } from '../support/secret-code';
import { enterAmount, enterMerchant, openWallet } from '../support/wallet';

const favorites = (page: Page) => page.getByRole('region', { name: 'Mes favoris' }).getByRole('button');

test('edited favourites show on the wallet at once and after a reload', async ({ page, app }) => {
  await app.signIn();
  await openWallet(page);
  await button(page, 'Modifier').click();
  await button(page, 'Retirer Recharge').click();
  await button(page, 'Retirer Électricité').click();
  await expect(button(page, 'Enregistrer')).toBeDisabled();

  await button(page, 'Filtrer').click();
  const sheet = page.getByRole('dialog');
  await sheet.getByRole('button', { name: 'Factures' }).click();
  await sheet.getByRole('button', { name: 'Filtrer', exact: true }).click();
  await expect(button(page, /^Ajouter /)).toHaveCount(3);
  await button(page, 'Ajouter Eau').click();
  await button(page, 'Enregistrer').click();
  const chosen = ['Transfert d’argent', 'Paiement marchand', 'Eau'];
  await expect(favorites(page)).toHaveText(chosen);

  await reload(page);
  await openWallet(page);
  await expect(favorites(page)).toHaveText(chosen);
  await button(page, 'Modifier').click();
  await expect(button(page, /^Retirer /)).toHaveCount(3);

  await app.fault({ path: '/organisms/favourite-services', status: 500, times: 9 });
  await button(page, 'Enregistrer').click();
  await expect(favorites(page)).toHaveCount(0);
  await app.sandbox('/sandbox/faults', { faults: [] });
  await page.evaluate(() => {
    for (const page of document.querySelectorAll('[data-scrolls]')) page.scrollTo(0, 0);
  });
  await pullDown(page, { x: 180, y: 250 }, 300);
  await expect(favorites(page)).toHaveText(chosen);
});

test('the services are found by tag, by keyword and by category', async ({ page, app }) => {
  await app.signIn();
  await openWallet(page);
  await button(page, 'Payer').click();
  await page.getByRole('tab', { name: 'Téléphonie' }).click();
  const titles = page.getByRole('main').last().getByRole('heading', { level: 2 });
  await expect(titles).toHaveText(['Téléphonie']);

  const field = page.getByRole('textbox', { name: 'Rechercher' });
  await field.fill('elec');
  await expect(titles).toHaveText(['Factures']);
  await field.fill('marchand');
  await expect(titles).toHaveText(['Achats']);
  await button(page, 'Paiement marchand').click();
  await button(page, 'Saisir un code').click();
  await button(page, 'Liste des marchands favoris').click();
  await page.getByRole('button', { name: /Pharmacie du Plateau/ }).click();
  await expect(page.getByText('20154')).toBeVisible();

  await app.signIn();
  await openWallet(page);
  await button(page, 'Factures').click();
  await button(page, 'Eau').click();
  await expect(page.getByText('Eaux de la Lagune')).toBeVisible();
});

test('the savings have transactions of their own, and a pull renews their revealed balance', async ({
  page,
  app,
}) => {
  await app.signIn();
  await openWallet(page);
  await button(page, 'Mon crédit : Afficher le solde').click();
  await expect(page.getByText('1 850')).toBeVisible();
  // What stands in a button with a name of its own isn't read.
  await expect(button(page, 'Mon crédit : Masquer le solde')).toBeEmpty();
  await button(page, 'Compte principal').click();
  await expect(button(page, 'Compte principal (affiché)')).toBeVisible();
  await button(page, 'Épargne').click();
  await button(page, 'Épargne : Afficher le solde').click();
  await expect(page.getByText('48 000')).toBeVisible();

  const walletBalance = { value: '51 000', currency: 'FCFA' };
  await page.route('**/organisms/account-balance', (route) =>
    route.fulfill({ json: { organisms: { org1: { walletBalance } } } }),
  );
  await pullDown(page, { x: 180, y: 250 }, 300);
  await expect(page.getByText('51 000')).toBeVisible();

  await page
    .locator('section', { has: heading(page, 'Dernières opérations') })
    .getByRole('button', { name: 'Tout voir' })
    .last()
    .click();
  await expect(button(page, /^Brivon Money.*FCFA/)).toHaveCount(3);
  await pressBack(page);
  await button(page, 'Reçus').click();
  const latest = page.getByRole('main').filter({ has: heading(page, 'Mes opérations') });
  await latest.getByRole('button', { name: /FCFA/ }).first().click();
  await button(page, 'Reçu').click();
  await expect(button(page, 'Télécharger le reçu')).toBeVisible();
});

test('what the blocks ask for themselves is there after a payment and a pull too', async ({ page, app }) => {
  const shown = (amount: string) => page.getByText(amount).filter({ visible: true });
  const banner = button(page, 'Offrez des livres');
  await app.signIn('2250505050505');
  await openWallet(page, '4682');
  await button(page, fr.label_show_balance).click();
  await expect(shown('125 400 FCFA')).toBeVisible();
  await scrollTo(page, banner);

  await tab(page, 'Accueil').click();
  await enterMerchant(page);
  await enterAmount(page);
  await confirmWithCode(page, '4682');
  await button(page, 'Retour à l’accueil').click();
  await tab(page, 'Brivon Money').click();
  await expect(banner).toBeVisible();
  await expect(shown('122 875 FCFA')).toBeVisible();

  await app.fault({ path: '/organisms/wallet-amount', status: 500 });
  const refused = page.waitForResponse((answer) => answer.status() === 500);
  await button(page, fr.label_hide_balance).scrollIntoViewIfNeeded();
  await pullDown(page, { x: 180, y: 250 }, 300);
  await refused;
  await expect(shown('122 875 FCFA')).toBeVisible();
});

test('“Try again” under what may be out of date brings the new balance', async ({ page, app }) => {
  const shown = (amount: string) => page.getByText(amount).filter({ visible: true });
  const tryAgain = page.getByRole('status').getByRole('button', { name: fr.label_btn_try_again });
  const expectNew = async (old: string, path: string) => {
    await expect(shown(old)).toBeVisible();
    await app.fault({ path: '/screens/data', status: 500 });
    await pullDown(page, { x: 180, y: 250 }, 300);
    await tryAgain.waitFor();
    await page.route(`**/organisms/${path}`, async (route) => {
      const response = await route.fetch();
      const body = (await response.text()).replace(new RegExp(old.replace(' ', '\\s?')), '77 777');
      await route.fulfill({ response, body });
    });
    await tryAgain.click();
    await expect(shown('77 777')).toBeVisible();
  };
  await app.signIn('2250505050505');
  await openWallet(page, '4682');
  await button(page, fr.label_show_balance).click();
  await expectNew('125 400', 'wallet-amount');
  await tab(page, 'Accueil').click();
  await button(page, `Brivon Money : ${fr.label_show_balance}`).click();
  await expectNew('125 400', 'wallet-balance');

  await app.signIn();
  await tab(page, 'Ma ligne').click();
  await expectNew('1 850', 'line-credit');
});

test('a code that the server takes no longer, whatever it calls that, is asked for anew', async ({
  page,
  app,
}) => {
  await app.signIn();
  await openWallet(page);
  await expect(button(page, 'Compte principal')).toBeVisible();
  await app.fault({ path: '/screens/data', status: 400, answer: { code: 'CLAVIER_PERIME' } });
  await pullDown(page, { x: 180, y: 250 }, 300);
  await enterSecretCode(page, '2580');
  await expect(button(page, 'Compte principal')).toBeVisible();
});
