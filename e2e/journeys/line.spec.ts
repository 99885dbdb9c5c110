import type { Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { expectAccessible } from '../support/accessible';
import type { App } from '../support/app';
import { expect, test } from '../support/camera';
import { button, heading, tab } from '../support/finders';
import { pressBack, pullDown, slidOut } from '../support/finger';
import { scrollTo } from '../support/home';
import { openLineService, pickNumber, searchBills, topUpBy } from '../support/line';
import { confirmWithCode } from '../support/secret-code';
import { holdBack } from '../support/slow';

const shown = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true });

const expectEvents = (app: App, events: Record<string, object>) =>
  expect
    .poll(() => app.events())
    .toEqual(
      expect.arrayContaining(
        Object.entries(events).map(([name, properties]) =>
          expect.objectContaining({ name, properties: expect.objectContaining({ ...properties }) }),
        ),
      ),
    );

test('the tab shows the chosen line, and keeps it when another can’t be had', async ({ page, app }) => {
  await app.signIn();
  await app.fault({ path: '/ott/verify', status: 500 });
  await tab(page, 'Ma ligne').click();
  await button(page, fr.label_btn_try_again).click();
  await expect(shown(page, '1 850 FCFA')).toBeVisible();

  // What is known of one line says nothing of another.
  await app.fault({ path: '/organisms/line-credit', status: 500 });
  await button(page, 'Changer').click();
  await button(page, /07 47 47 47 47/).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(shown(page, '1 850 FCFA')).toHaveCount(0);
  await slidOut(page);
  await expect(shown(page, 'Ligne secondaire')).toBeVisible();
  await pullDown(page, { x: 180, y: 250 }, 300);
  await expect(shown(page, '4 200 FCFA')).toBeVisible();
  await slidOut(page);

  await button(page, 'Changer').click();
  await button(page, /07 07 07 07 07/).waitFor();
  await app.fault({ path: '/screens/data', status: 400, answer: { message: 'Ligne indisponible' } });
  await button(page, /07 07 07 07 07/).click();
  await expect(shown(page, 'Ligne indisponible')).toBeVisible();
  await expect(shown(page, '4 200 FCFA')).toBeVisible();
  await slidOut(page);

  await button(page, 'Changer').click();
  await button(page, /07 07 07 07 07/).waitFor();
  const answer = await holdBack(page, '/screens/data');
  await button(page, /07 07 07 07 07/).click();
  await page.locator('dialog[open]').waitFor();
  await pressBack(page);
  await answer();
  await expect(shown(page, '4 200 FCFA')).toBeVisible();

  await button(page, 'Mon offre').click();
  await expect(heading(page, 'Brivon Liberté')).toBeVisible();
});

test('the line’s page is asked for once at each opening and after each purchase', async ({ page, app }) => {
  let asked = 0;
  page.on('request', (request) => {
    const isPage = request.url().endsWith('/api/screens/data');
    if (isPage && request.postDataJSON().screenName === 'MY_LINE') asked += 1;
  });
  await app.signIn();
  await tab(page, 'Ma ligne').click();
  await expect(shown(page, '1 850 FCFA')).toBeVisible();
  await button(page, 'Changer').click();
  await button(page, /07 47 47 47 47/).click();
  await expect(shown(page, '4 200 FCFA')).toBeVisible();
  await slidOut(page);
  await button(page, 'Changer').click();
  await button(page, /07 07 07 07 07/).click();
  await expect(shown(page, '1 850 FCFA')).toBeVisible();
  await slidOut(page);
  expect(asked).toBe(3);

  // Whoever sends the wait away and looks at the line meanwhile has the new credit there too.
  await tab(page, 'Accueil').click();
  await topUpBy(page, /Brivon Money$/);
  await page.getByRole('textbox', { name: fr.label_amount_transfer }).fill('250');
  await button(page, fr.label_top_up_now).click();
  const answer = await holdBack(page, '/line/top-up');
  await confirmWithCode(page);
  await page.locator('dialog[open]').waitFor();
  while (!(await tab(page, 'Ma ligne').isVisible())) await pressBack(page);
  await tab(page, 'Ma ligne').click();
  await expect.poll(() => asked).toBe(4);
  await answer();
  await button(page, 'Voir ma ligne').click();
  await expect(shown(page, '2 100 FCFA')).toBeVisible();
  expect(asked).toBe(5);
});

test('a customer without a line may sign in with another number; a guest may sign in', async ({
  page,
  app,
}) => {
  await app.signIn('2250505050505');
  await tab(page, 'Ma ligne').click();
  await expect(heading(page, fr.title_guest_mode_my_line)).toBeVisible();
  await button(page, fr.label_connect_now).click();
  await button(page, fr.label_btn_dialog_logout).click();
  await button(page, /invité/).click();
  await button(page, 'Passer').click();
  await tab(page, 'Ma ligne').click();
  await button(page, fr.label_connect_now).click();
  await expect(page.getByLabel('Numéro de téléphone')).toBeVisible();
});

test('a pass for oneself raises what is left; another number must be one of ours', async ({ page, app }) => {
  await app.signIn();
  await tab(page, 'Ma ligne').click();
  await expect(shown(page, '2,4 Go')).toBeVisible();
  const buyDayPass = async () => {
    await button(page, 'Pass internet').click();
    await button(page, /^Pass Jour/).click();
    await button(page, 'Brivon Money').click();
    await confirmWithCode(page);
    await button(page, 'Voir ma ligne').click();
  };
  await button(page, 'Acheter un pass').click();
  await button(page, /Pour moi/).click();
  await buyDayPass();
  await expect(shown(page, '3,4 Go')).toBeVisible();

  await button(page, 'Acheter un pass').click();
  await button(page, /Pour un proche/).click();
  await pickNumber(page, '0505050505');
  await expect(shown(page, fr.label_number_not_eligible)).toBeVisible();
  await pickNumber(page, '0708080808');
  await buyDayPass();
  expect((await app.sandbox('/sandbox/line', { msisdn: '2250708080808' })).passes).toHaveLength(2);

  await button(page, 'Mes pass').click();
  await expect(heading(page, fr.label_my_consumption)).toBeVisible();
  await expect(button(page, 'Pass Jour')).toHaveCount(1);
  await expectEvents(app, {
    'Contact Number Selected': { organism_title: 'Buy pass another number', receiver_id: '2250708080808' },
  });
});

test('top-ups by wallet, card and scratch code add up on the line', async ({ page, app, camera }) => {
  await app.signIn();
  const topUp = button(page, fr.label_top_up_now);
  const amount = page.getByRole('textbox', { name: fr.label_amount_transfer });
  const expectCredit = async (credit: string) => {
    await button(page, 'Voir ma ligne').click();
    await expect(shown(page, `${credit} FCFA`)).toBeVisible();
    await tab(page, 'Accueil').click();
    await slidOut(page);
  };

  // Back leaves one step with its amount, the arrow the whole top-up.
  await topUpBy(page, /Carte bancaire/);
  await amount.fill('250');
  await expect(topUp).toBeDisabled();
  await amount.fill('300');
  await pressBack(page);
  await button(page, /Brivon Money$/).click();
  await expect(amount).toHaveValue('');
  await expect(topUp).toBeDisabled();
  await button(page, 'Retour').click();
  await slidOut(page);

  await topUpBy(page, /Brivon Money$/);
  await amount.fill('250');
  await topUp.click();
  await confirmWithCode(page);
  await expectCredit('2 100');

  await topUpBy(page, /Carte bancaire/);
  await amount.fill('300');
  await topUp.click();
  await button(page, 'Confirmer').click();
  await page.frameLocator('iframe').getByRole('button', { name: 'Payer' }).click();
  await expectCredit('2 400');

  const code = page.getByLabel(fr.scratch_card_code);
  await topUpBy(page, /Carte à gratter/);
  await code.fill('1111222233');
  await topUp.click();
  await expect(heading(page, 'Ce code est incorrect')).toBeVisible();
  await pressBack(page);
  await expect(code).toHaveValue('1111222233');
  await code.fill('11112222333344');
  await topUp.click();
  await button(page, 'Confirmer').click();
  await expectCredit('3 400');

  camera.show('55556666777788');
  await topUpBy(page, /Carte à gratter/);
  await expect(code).toHaveValue('55556666777788');
  await topUp.click();
  await button(page, 'Confirmer').click();
  await expectCredit('8 400');
  await expectEvents(app, { 'Allow access to camera Clicked Button': {} });
  expect(JSON.stringify(await app.events())).not.toMatch(/1111222233|55556666777788/);
});

test('credit is sent when there is enough, borrowed, and found again in the history', async ({
  page,
  app,
}) => {
  await app.signIn();
  const transfer = button(page, fr.label_money_transfer_btn);
  await openLineService(page, 'Transfert de crédit');
  await pickNumber(page, '0708080808');
  await button(page, /^2\s000 FCFA/).click();
  await transfer.click();
  await expect(shown(page, fr.label_insufficient_balance)).toBeVisible();

  // The sandbox refuses the fee of the amount before.
  await button(page, /^200 FCFA/).click();
  await transfer.click();
  await expect(button(page, 'Confirmer')).toBeVisible();
  await pressBack(page);
  await button(page, /^500 FCFA/).click();
  await expect(shown(page, fr.label_transfer_fees('25 FCFA'))).toBeVisible();
  await app.fault({ path: '/transfer-eligibility', status: 500 });
  await transfer.click();
  await button(page, 'Confirmer').click();
  await page.getByRole('textbox', { name: fr.label_secret_code }).fill('2580');
  await button(page, 'Voir ma ligne').click();
  await expect(shown(page, '1 325 FCFA')).toBeVisible();

  await button(page, 'SOS crédit').click();
  await button(page, 'Appels').click();
  await button(page, /550/).click();
  await button(page, 'Confirmer').click();
  await button(page, 'Voir ma ligne').click();
  await expect(shown(page, '1 825 FCFA')).toBeVisible();

  await button(page, 'Historique').click();
  await expect(heading(page, fr.label_my_transaction)).toBeVisible();
  await slidOut(page);
  // The page below has a tile of that name.
  await expect(page.getByRole('main').getByText('SOS crédit').last()).toBeVisible();
  await button(page, fr.label_open).click();
  await button(page, 'Transferts').click();
  await page.getByRole('dialog').getByRole('button', { name: fr.label_show_result }).click();
  await expect(heading(page, 'Transferts')).toBeVisible();
  await expect(shown(page, 'Crédit envoyé')).toHaveCount(2);
  await expect(shown(page, 'SOS crédit')).toHaveCount(0);

  await pressBack(page);
  await tab(page, 'Accueil').click();
  await expect(heading(page, 'Actions rapides')).toBeVisible();
  await button(page, 'Tout voir').filter({ visible: true }).first().click();
  await (await scrollTo(page, button(page, 'Dépenses du mois'))).click();
  await expect(shown(page, 'Crédit envoyé')).toHaveCount(2);
  await page.getByRole('combobox').selectOption('7 jours');
  await expect(shown(page, 'Crédit envoyé')).toHaveCount(1);
  await expectEvents(app, {
    'Transfer Receiver Selected': { organism_title: 'Transfert de credit', receiver_id: '2250708080808' },
  });
});

test('an emergency credit without an answer can be looked up in the line’s history', async ({
  page,
  app,
}) => {
  await app.signIn();
  await page.route('**/api/line/sos', (route) => route.fetch().then(() => route.abort()));
  await openLineService(page, 'SOS crédit');
  await button(page, 'Appels').click();
  await button(page, /550/).click();
  await button(page, 'Confirmer').click();
  await button(page, fr.label_check_history).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Ma ligne' }).click();
  await expect(heading(page, fr.label_my_transaction)).toBeVisible();
  await slidOut(page);
  await expect(shown(page, 'SOS crédit')).toBeVisible();
  await pressBack(page);
  await expect(shown(page, '2 350 FCFA')).toBeVisible();
});

test('bills that are paid on another phone are found so after each refusal; what is still to pay stays selected', async ({
  page,
  app,
}) => {
  const bill = (place: number, state: string, value: string) => ({
    ...{ id: `bill-100245-${place}`, title: 'Facture mobile', type: 'MOBILE', state },
    amount: { value, currency: 'FCFA' },
  });
  /** Of the next two requests to these paths, one is refused, and one finds the second bill in this state. */
  const refuse = (path: string, state: string) => {
    const bills = [bill(1, 'PAID', '12 500'), bill(2, state, '8 750')];
    const faults = [
      { path, times: 1, status: 400, answer: {} },
      { path: '/screens/data', times: 1, status: 200, answer: { bills } },
    ];
    return app.sandbox('/sandbox/faults', { faults });
  };
  await app.signIn();
  await button(page, 'Mes factures').click();
  await searchBills(page, 'Identifiant client', '100245');
  for (const amount of [/12\s500/, /8\s750/]) await page.getByRole('checkbox', { name: amount }).check();
  await refuse('/screens/data', 'UNPAID');
  await button(page, fr.label_pay_now).click();
  await expect(heading(page, fr.title_error_general)).toBeVisible();
  await pressBack(page);
  await expect(page.getByRole('checkbox', { name: /12\s500/ })).toHaveCount(0);
  await expect(page.getByRole('checkbox', { name: /8\s750/ })).toBeChecked();

  await button(page, fr.label_pay_now).click();
  await expect(button(page, 'Confirmer')).toBeVisible();
  await refuse('/line/pay-bills', 'PAID');
  await confirmWithCode(page);
  await page.getByRole('dialog', { name: fr.title_operation_not_done }).getByRole('button').click();
  await pressBack(page);
  await expect(page.getByRole('article').getByText(fr.label_paid, { exact: true })).toHaveCount(2);
  await expect(button(page, fr.label_pay_now)).toHaveCount(0);
});

test('bills are found, read and paid together', async ({ page, app }) => {
  await app.signIn();
  const bills = page.getByRole('article');
  const box = (amount: string) =>
    page.getByRole('checkbox', { name: new RegExp(amount.replace(' ', '\\s?')) });
  const search = button(page, fr.label_search_for_bills);
  await button(page, 'Mes factures').click();
  await searchBills(page, 'Autre numéro', '0701020304');
  await expect(heading(page, fr.label_empty_state_bills_title)).toBeVisible();
  await button(page, fr.label_change).click();
  await page.getByRole('textbox').fill('070808');
  await expect(search).toBeDisabled();
  await app.fault({ path: '/screens/data', status: 204 });
  await searchBills(page, 'Autre numéro', '0708080808');
  await expect(button(page, fr.label_btn_try_again)).toBeVisible();
  await app.fault({ path: '/screens/data', status: 200, answer: { bills: 'none' } });
  await button(page, fr.label_btn_try_again).click();
  await button(page, fr.label_btn_try_again).click();
  await expect(bills).toHaveCount(2);

  await button(page, fr.label_change).click();
  await searchBills(page, 'Identifiant client', '100245');
  await expect(bills).toHaveCount(5);
  let downloads = 0;
  page.on('request', (request) => request.url().endsWith('/command') && downloads++);
  for (const amount of ['12 500', '8 750', '12 500']) {
    await bills.filter({ hasText: amount }).getByRole('button', { name: fr.label_view_bill }).click();
    await expect(page.locator('canvas').last()).toContainText(`Montant : ${amount} FCFA`);
    await pressBack(page);
  }
  expect(downloads).toBe(2);
  const saved = page.waitForEvent('download');
  await button(page, fr.label_download_bill).first().click();
  expect((await saved).suggestedFilename()).toBe('Facture mobile.pdf');
  await button(page, fr.label_close).click();

  await page.evaluate(() => {
    const share = async ({ files }: ShareData) => Object.assign(window, { shared: files?.[0]?.name });
    Object.assign(navigator, { canShare: () => true, share });
  });
  await button(page, fr.label_share_bill).first().click();
  await expect.poll(() => page.evaluate('window.shared')).toBe('Facture fibre.pdf');

  await box('12 500').check();
  await box('25 000').click();
  await expect(page.getByRole('dialog', { name: fr.label_title_bills_different_types })).toBeVisible();
  await pressBack(page);
  await box('8 750').check();
  await expect(shown(page, '21 250')).toBeVisible();
  await expectAccessible(page);
  await button(page, fr.label_pay_now).click();
  await expect(shown(page, '21 250 FCFA').first()).toBeVisible();
  await confirmWithCode(page);
  await button(page, 'Voir les factures').click();
  await expect(bills.getByText(fr.label_paid, { exact: true })).toHaveCount(4);
  await expect(button(page, fr.label_pay_now)).toHaveCount(0);
  await button(page, fr.label_unpaid_bills).click();
  await expect(bills).toHaveCount(1);
  await expectEvents(app, {
    'Search By Method Selected': { search_method: 'Phone number' },
    'Search By Button Clicked': { search_method: 'Phone number client' },
    'Unpaid Bill Selected': {
      bill_type: 'Facture mobile',
      bill_amount: expect.stringMatching(/^8\s?750$/),
      Currency: 'FCFA',
    },
    'Click On Pay Now Clicked Button': { organism_title: 'My bills' },
  });
});
