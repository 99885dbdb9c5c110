import type { Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { expectAccessible } from '../support/accessible';
import { type App, expect, test } from '../support/app';
import { openCashOuts } from '../support/cash-outs';
import { importContacts } from '../support/contacts';
import { button, heading } from '../support/finders';
import { onScreen, pressBack, reload, resultRead, slidOut } from '../support/finger';
import { walletMovements } from '../support/money';
import { confirmWithCode, enterSecretCode } from '../support/secret-code';
import {
  addNumber,
  amountField,
  chooseNumber,
  openFromWallet,
  reachRecapOfSeveral,
  searchField,
  transferNow,
} from '../support/transfers';

const TOO_LITTLE = 'Votre solde est insuffisant pour cette opération.';
const YASMINE = '2250708080808';

const shown = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true }).first();
const choice = (page: Page, name: string) => page.getByRole('combobox', { name });
const home = (page: Page) => page.getByRole('navigation');
const balanceOf = async (app: App, msisdn: string) =>
  (await app.sandbox('/sandbox/books', { msisdn })).balance;

/** The bodies that the app posts to this path from now on. */
function watch(page: Page, path: string): Record<string, unknown>[] {
  const bodies: Record<string, unknown>[] = [];
  page.on('request', (request) => request.url().endsWith(path) && bodies.push(request.postDataJSON()));
  return bodies;
}

/** Quicker than any journey: in the very frame that shows the text. */
const backAsItShows = (page: Page, text: string) =>
  page.evaluate(
    (text) =>
      new Promise<void>((resolve) => {
        const watcher = new MutationObserver(() => {
          if (!document.body.textContent.includes(text)) return;
          watcher.disconnect();
          history.back();
          resolve();
        });
        watcher.observe(document.body, { childList: true, subtree: true, characterData: true });
      }),
    text,
  );

test('money goes to one person, with the fee of the amount that is sent', async ({ page, app }) => {
  await app.signIn();
  const before = await walletMovements(app);
  await button(page, 'Transfert d’argent').click();
  await chooseNumber(page, '0709090909');
  await expect(shown(page, 'Ce numéro ne peut pas recevoir d’argent.')).toBeVisible();
  await app.fault({ path: '/wallet/transfer-type', status: 200, answer: { type: 'OTHER' } });
  await chooseNumber(page, '07 08 08 08 08');
  await expect(shown(page, fr.label_number_not_eligible)).toBeVisible();

  await app.fault({ path: '/screens/data', status: 200, answer: { min: '100' } });
  await chooseNumber(page, '07 08 08 08 08');
  await button(page, fr.label_btn_try_again).click();
  await expect(shown(page, 'Yasmine Haddad')).toBeVisible();

  const fee = page.getByRole('switch', { name: fr.label_pay_the_withdrawal_fee });
  const send = button(page, fr.label_money_transfer_btn);
  await fee.click();
  await expect(shown(page, fr.label_enter_amount)).toBeVisible();
  await amountField(page).fill('99');
  await expect(send).toBeDisabled();
  await button(page, /^5.000/).click();
  await expect(amountField(page)).toHaveValue('5 000');
  await fee.click();
  await expect(shown(page, fr.label_The_withdrawal_fee('100', 'FCFA'))).toBeVisible();
  await amountField(page).press('ArrowLeft');
  await expect(fee).toBeChecked();
  await amountField(page).fill('6000');
  await expect(fee).not.toBeChecked();
  await fee.click();
  await expect(fee).toBeChecked();

  await app.fault({ path: '/screens/data', status: 200, answer: {} });
  await send.click();
  await expect(shown(page, fr.general_error)).toBeVisible();
  await send.click();
  await expect(shown(page, /6.120/)).toBeVisible();
  await confirmWithCode(page);
  await expect(heading(page, 'Paiement réussi')).toBeVisible();
  expect(await walletMovements(app)).toEqual([-6120, ...before]);
  expect(await balanceOf(app, YASMINE)).toBe(125_400 + 6_000);

  await button(page, 'Retour à l’accueil').click();
  await button(page, 'Transfert d’argent').click();
  await expect(page.getByRole('region', { name: fr.label_title_recent_contact })).toBeVisible();
  await expect
    .poll(() => app.events(), { timeout: 40_000 })
    .toContainEqual(
      expect.objectContaining({
        name: 'Transfer Now Button Clicked',
        properties: expect.objectContaining({
          receiver_id: YASMINE,
          transfer_amount: '6000',
          currency: 'FCFA',
        }),
      }),
    );
});

test('a link brings the number and the amount, and the number can be changed', async ({ page, app }) => {
  await app.signIn();
  const checks = watch(page, '/wallet/transfer-type');
  await page.goto('/transfer/0708080808?amount[value]=1500&amount[currency]=XOF');
  await expect(amountField(page)).toHaveValue('1 500');
  await button(page, fr.label_change).click();
  await chooseNumber(page, '0505050505');
  await expect(shown(page, 'Fatou Traoré')).toBeVisible();
  expect(checks).toEqual([{ receiverMsisdn: '2250708080808' }, { receiverMsisdn: '2250505050505' }]);

  await pressBack(page);
  await expect(shown(page, 'Yasmine Haddad')).toBeVisible();
  const fee = page.getByRole('switch', { name: fr.label_pay_the_withdrawal_fee });
  await fee.click();
  await expect(fee).toBeChecked();
  await amountField(page).fill('1700');
  await button(page, fr.label_money_transfer_btn).click();
  await confirmWithCode(page);
  await expect(heading(page, 'Paiement réussi')).toBeVisible();
  expect((await walletMovements(app))[0]).toBe(-1700);

  expect(await app.sandbox('/sandbox/books', { msisdn: YASMINE })).toMatchObject({
    balance: 125_400 + 1_700,
    entries: expect.arrayContaining([expect.objectContaining({ amount: 1700 })]),
  });
});

test('a whole amount is sent as it is shown, and a wrong one explained without moving the page', async ({
  page,
  app,
}) => {
  await app.signIn();
  await page.goto('/transfer/0708080808?amount[value]=2500.50&amount[currency]=XOF');
  const amount = amountField(page);
  await expect(amount).toHaveValue('');
  await expect(page.getByRole('alert')).toHaveCount(0);
  const suggestion = button(page, /^5.000/);
  // It can be tapped once the page has come to rest.
  await suggestion.click({ trial: true });
  const place = await suggestion.boundingBox();
  for (const [typed, reason] of [
    ['10', fr.label_amount_between('100 FCFA', '500 000 FCFA')],
    ['2500.50', fr.label_amount_without_decimals],
  ] as const) {
    await amount.fill('');
    await amount.pressSequentially(typed);
    await expect(page.getByRole('alert')).toContainText(reason);
    await expect(amount).toHaveAccessibleDescription(reason);
    expect(await suggestion.boundingBox()).toEqual(place);
  }
  await amount.press('Backspace');
  await amount.press('Backspace');
  await amount.pressSequentially('00');
  await amount.press('Home');
  await amount.pressSequentially('12');
  await expect(amount).toHaveValue('122 500.00');
  const recap = page.waitForRequest((request) => request.postData()?.includes('"amount":"122500"') ?? false);
  await button(page, fr.label_money_transfer_btn).click();
  await recap;
});

test('the whole of the savings moves to the main account', async ({ page, app }) => {
  await app.signIn();
  await openFromWallet(page, 'Depuis mon épargne');
  await expect(button(page, fr.label_btn_next)).toBeDisabled();
  await choice(page, fr.label_transfer_from).selectOption('Projet maison');
  await choice(page, fr.label_transfer_from).selectOption('Épargne');
  await button(page, fr.label_btn_next).click();

  const total = page.getByRole('switch', { name: fr.label_transfer_total_amount });
  await page.route(
    '**/wallet/account-balance',
    (route) => route.fulfill({ json: { value: '12 500.50', currency: 'FCFA' } }),
    { times: 1 },
  );
  await total.click();
  await expect(amountField(page)).toHaveValue('12 500');
  await total.click();
  await amountField(page).fill('700');
  // A later look at the balance leaves the amount alone.
  await button(page, fr.label_hide_balance).click();
  await button(page, fr.label_show_balance).click();
  await expect(shown(page, /48.000/)).toBeVisible();
  await expect(amountField(page)).toHaveValue('700');

  await total.click();
  await expect(amountField(page)).toHaveValue('48 000');
  await button(page, fr.label_money_transfer_btn).click();
  await confirmWithCode(page);
  await expect(heading(page, 'Transfert effectué')).toBeVisible();
  expect(await balanceOf(app, '2250707070707')).toBe(125_400 + 48_000);
});

test('money goes abroad in the currency that is chosen, and for a reason', async ({ page, app }) => {
  await app.signIn();
  const asked = watch(page, '/screens/data');
  await button(page, 'Transfert d’argent').click();
  // A country with one currency: nothing to choose, on the way there or back.
  await chooseNumber(page, '+221771234567');
  await expect(amountField(page)).toBeVisible();
  await pressBack(page);

  await app.fault({ path: '/screens/data', status: 200, answer: { screenName: 'TRANSFER_MONEY_WALLET' } });
  await chooseNumber(page, '+233241234567');
  await button(page, fr.label_btn_try_again).click();
  await expect(button(page, fr.label_btn_next)).toBeDisabled();
  expect(asked.at(-1)).toEqual({
    screenName: 'TRANSFER_MONEY_WALLET',
    type: 'IRT',
    otherMsisdn: '233241234567',
    isoCode: '233',
  });
  await choice(page, fr.label_receiver_currency).selectOption('USD');
  await button(page, fr.label_btn_next).click();
  await amountField(page).fill('30000');
  await expect(button(page, fr.label_money_transfer_btn)).toBeDisabled();
  await choice(page, fr.label_reason).selectOption('Études');
  await button(page, fr.label_money_transfer_btn).click();
  await expect(shown(page, 'Recevra 50 USD')).toBeVisible();
  expect(asked.at(-1)).toMatchObject({
    amount: '30000',
    reason: 'Études',
    currency: 'FCFA',
    receiver: { msisdn: '233241234567', name: '', country: null, currency: 'USD' },
  });
  await confirmWithCode(page);
  await expect(heading(page, 'Paiement réussi')).toBeVisible();
  expect((await walletMovements(app))[0]).toBe(-31_500);
});

test('of three transfers one succeeds, one fails and one is unknown; none is sent again', async ({
  page,
  app,
}) => {
  await app.signIn();
  const before = await walletMovements(app);
  await openFromWallet(page, 'Envoi groupé');
  await importContacts(page, {
    Yasmine: ['07 08 08 08 08'],
    'Yasmine bureau': ['+225 07 08 08 08 08'],
    Moussa: ['01 02 03 04 05'],
    Voisin: ['07 44 55 66 77'],
  });
  await button(page, /^Yasmine 07/).click();
  await button(page, /^Yasmine bureau/).click();
  await expect(shown(page, fr.label_contact_existe)).toBeVisible();
  await button(page, /^Voisin/).click();
  await expect(shown(page, fr.label_number_not_eligible)).toBeVisible();
  await searchField(page).fill('+225 01 02');
  await button(page, /^Moussa/).click();
  await expect(searchField(page)).toHaveValue('');
  await addNumber(page, '0505050505');
  await expect(shown(page, `3${fr.label_max(5)}`)).toBeVisible();
  await button(page, fr.label_confirm).click();
  await amountField(page).fill('1000');
  await page.getByRole('switch').click();
  await expect(shown(page, fr.label_withdrawal_fee_for_each('20', 'FCFA'))).toBeVisible();
  await button(page, fr.label_money_transfer_btn).click();
  await expect(shown(page, /3.060/)).toBeVisible();

  const sent = watch(page, '/wallet/transfer-multiple');
  await page.route('**/wallet/transfer-multiple', async (route) => {
    const response = await route.fetch();
    const isLost = route.request().postDataJSON().otherMsisdn === '2250505050505';
    await (isLost ? route.abort() : route.fulfill({ response }));
  });
  await app.fault({ path: '/screens/data', status: 200, answer: { actionsList: [] } });
  await confirmWithCode(page);
  await button(page, fr.label_btn_try_again).click();

  const card = (name: string) => page.getByRole('listitem').filter({ hasText: name, visible: true });
  const outcome = heading(page, fr.label_transfers_completed(1, 3));
  await expect(outcome).toBeVisible();
  await expect(page.getByRole('status').filter({ hasText: fr.label_transferred_amount })).toContainText(
    '1 000',
  );
  await expect(card('Yasmine Haddad')).toContainText(fr.label_success_2);
  await expect(card('Moussa Bamba')).toContainText(fr.label_failed);
  await expect(card('Fatou Traoré')).toContainText(fr.label_unconfirmed);
  await resultRead(page);
  await button(page, fr.label_more_details).click();
  await expect(card('Yasmine Haddad')).toContainText('Référence');
  await button(page, fr.label_view_receipt).click();
  await expect(shown(page, /BM\d{10}/)).toBeVisible();
  await pressBack(page);
  const download = page.waitForEvent('download');
  await card('Yasmine Haddad').getByRole('button', { name: fr.label_btn_download_receipt }).click();
  expect((await download).suggestedFilename()).toMatch(/^Reçu BM\d+\.pdf$/);
  await button(page, fr.label_close).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // A Back that meets the closed dialog's own way out of the history is lost, and pressed again.
  await expect(async () => {
    await pressBack(page);
    await expect(outcome).toHaveCount(0, { timeout: 10_000 });
  }).toPass();
  await button(page, 'Envoi groupé').click();
  await expect(page.getByRole('region', { name: fr.label_recent })).toContainText('Yasmine');
  await reload(page);
  await expect(home(page)).toBeVisible();
  expect(sent).toHaveLength(3);
  expect(await walletMovements(app)).toEqual([-1020, -1020, ...before]);
});

test('a long list of contacts has the page to itself, and the way back to its top', async ({ page, app }) => {
  await app.signIn();
  await openFromWallet(page, 'Envoi groupé');
  const cousins = Array.from({ length: 30 }, (_, at) => [`Cousin ${at + 10}`, [`07112233${at + 10}`]]);
  await importContacts(page, { ...Object.fromEntries(cousins), Voisin: ['07 44 55 66 77'] });
  await addNumber(page, '0708080808');
  await expect(searchField(page)).toHaveValue('');
  await expectAccessible(page);
  await button(page, /^Cousin 11/).hover();
  await page.mouse.wheel(0, 400);
  await expect(searchField(page)).not.toBeInViewport();
  await button(page, /^Voisin/).click();
  await expect(shown(page, fr.label_number_not_eligible)).toBeInViewport();
  await button(page, fr.label_scroll_to_top).click();
  await expect(searchField(page)).toBeInViewport();
  await expect(button(page, fr.label_scroll_to_top)).toHaveCount(0);
});

for (const [way, leave] of [
  ['Back', pressBack],
  [
    'a tapped message',
    (page: Page) =>
      page.evaluate(() => {
        const data = { destinationModel: '{"routeName":"/NotificationPath"}' };
        navigator.serviceWorker.dispatchEvent(new MessageEvent('message', { data }));
      }),
  ],
] as const) {
  test(`whoever leaves several transfers by ${way} hears how each ended`, async ({ page, app }) => {
    await app.signIn();
    await reachRecapOfSeveral(page, ['0708080808', '0505050505'], '1000');
    let answer = () => {};
    const isLeft = new Promise<void>((resolve) => {
      answer = resolve;
    });
    await page.route('**/wallet/transfer-multiple', (route) => isLeft.then(() => route.continue()));
    const isSent = page.waitForRequest('**/wallet/transfer-multiple');
    await confirmWithCode(page);
    await expect(heading(page, fr.label_transfer_loading)).toBeVisible();
    await isSent;
    await leave(page);
    await expect(heading(page, fr.label_transfer_loading)).toHaveCount(0);
    answer();
    const told = page.getByRole('dialog', { name: fr.label_transfer_completed });
    await expect(told).toContainText(`Yasmine Haddad – ${fr.label_success_2}`);
    await expect(told).toContainText(`Fatou Traoré – ${fr.label_success_2}`);
    await told.getByRole('button', { name: fr.label_ok }).click();
    await resultRead(page);
  });
}

test('a session that ends during several transfers is told', async ({ page, app }) => {
  await app.signIn();
  await reachRecapOfSeveral(page, ['0708080808', '0505050505'], '1000');
  await app.sandbox('/sandbox/expire', { msisdn: '2250707070707' });
  await button(page, 'Confirmer').click();
  await expect(heading(page, 'Bienvenue sur Tavik')).toBeVisible();
  // The keypad says the same as it leaves.
  await slidOut(page);
  await expect(page.getByRole('alert').getByText(fr.error_session_ended)).toBeVisible();
});

test('Back pressed as the last answer comes leaves the outcome on screen', async ({ page, app }) => {
  await app.signIn();
  await reachRecapOfSeveral(page, ['0708080808', '0505050505'], '1000');
  await confirmWithCode(page);
  await backAsItShows(page, fr.label_transfer_completed);
  await onScreen(page);
  await slidOut(page);
  await expect(heading(page, fr.label_transfer_completed)).toBeVisible();
  await expect(home(page)).toHaveCount(0);
});

test('whoever presses Back as the page of failed transfers opens still hears of it', async ({
  page,
  app,
}) => {
  await app.signIn();
  await reachRecapOfSeveral(page, ['0708080808', '0701020304'], '200000');
  await confirmWithCode(page);
  await backAsItShows(page, TOO_LITTLE);
  await slidOut(page);
  // By a dialog, a message or the list behind: it depends on the frame that Back meets.
  await expect(shown(page, fr.label_failed_money_transfer)).toBeVisible();
});

test('when no transfer has left, the customer is led back to what was refused', async ({ page, app }) => {
  await app.signIn();
  await reachRecapOfSeveral(page, ['0708080808', '0701020304'], '200000');
  await app.fault({ path: '/screens/data', status: 400, answer: { code: 'BR_200_200-PIN_INCORRECT_1' } });
  await confirmWithCode(page);
  await expect(shown(page, /code secret est erroné/)).toBeVisible();
  await expect(button(page, fr.label_btn_try_again)).toHaveCount(0);
  await button(page, fr.label_btn_back).last().click();
  await confirmWithCode(page);
  await expect(shown(page, TOO_LITTLE)).toBeVisible();
  // The list behind says the same, a moment before.
  await button(page, fr.label_change_amount).waitFor();
  await slidOut(page);
  await pressBack(page);
  await pressBack(page);
  await confirmWithCode(page);
  await button(page, fr.label_change_amount).click();
  await expect(amountField(page)).toHaveValue('200 000');
  await transferNow(page, '1000');
  await confirmWithCode(page);
  await expect(heading(page, fr.label_transfer_completed)).toBeVisible();
});

/** From the choice of a balance, as far as its recap can be opened. */
async function shareData(page: Page): Promise<void> {
  await button(page, /Pass Mix Mois 2,4/).click();
  await page.getByRole('textbox', { name: fr.label_transfer_value }).fill('500');
  await button(page, fr.label_select_number).click();
  await chooseNumber(page, '0708080808');
  await expect(button(page, fr.label_transfer_now)).toBeEnabled();
}

test('data that may have gone isn’t offered again', async ({ page, app }) => {
  await app.signIn();
  await openFromWallet(page, 'Partager internet');
  await shareData(page);
  // No money moves with a cash-out that is rejected.
  await openCashOuts(page);
  await button(page, 'Boutique Adjamé').click();
  await button(page, fr.label_reject).click();
  await enterSecretCode(page, '2580');
  await page.getByRole('dialog').getByRole('button', { name: fr.label_ok }).click();
  await expect(button(page, 'Kiosque du Plateau')).toBeVisible();
  await pressBack(page);
  const value = page.getByRole('textbox', { name: fr.label_transfer_value });
  await expect(value).toHaveValue('500');

  await button(page, fr.label_transfer_now).click();
  await page.route('**/line/data-transfer', (route) => route.fetch().then(() => route.abort()));
  await button(page, 'Confirmer').click();
  const unknown = page.getByRole('dialog', { name: fr.title_payment_unknown });
  await unknown.getByRole('button', { name: fr.label_close }).click();
  await expect(value).toHaveValue('');
  await expect(button(page, fr.label_select_number)).toBeVisible();
  await pressBack(page);
  await expect(button(page, /Pass Mix Mois 1,9/)).toBeVisible();
});

test('data that a late payment has taken isn’t offered on a page that was opened meanwhile', async ({
  page,
  app,
}) => {
  await app.signIn();
  await openFromWallet(page, 'Partager internet');
  await shareData(page);
  await button(page, fr.label_transfer_now).click();
  let answer = () => {};
  const isLate = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await page.route('**/line/data-transfer', (route) => isLate.then(() => route.continue()));
  const asked = page.waitForRequest('**/line/data-transfer');
  await button(page, 'Confirmer').click();
  await asked;
  while (!(await home(page).isVisible())) await pressBack(page);
  await button(page, 'Partager internet').click();
  await expect(button(page, /Pass Mix Mois 2,4/)).toBeVisible();
  answer();
  await expect(heading(page, 'Partage réussi')).toBeVisible();
  await resultRead(page);
  await pressBack(page);
  await expect(button(page, /Pass Mix Mois 1,9/)).toBeVisible();
});

test('whoever has no data to share is told so, and led on', async ({ page, app }) => {
  await app.signIn('2250505050505');
  await openFromWallet(page, 'Partager internet', '4682');
  await expect(shown(page, 'Rien à partager')).toBeVisible();
  await button(page, 'Voir ma ligne').click();
  await expect(home(page)).toBeVisible();
});

test('data goes to two numbers, and another balance asks for an amount of its own', async ({ page, app }) => {
  await app.signIn();
  await openFromWallet(page, 'Partager internet');
  await button(page, /Pass Mix Mois/).click();
  const value = page.getByRole('textbox', { name: fr.label_transfer_value });
  const send = button(page, fr.label_transfer_now);
  await value.fill('500');
  await expect(send).toBeDisabled();
  await button(page, fr.label_select_number).click();
  await chooseNumber(page, '0505050505');
  await expect(shown(page, fr.label_number_not_eligible)).toBeVisible();
  await app.fault({ path: '/check-contract', status: 500 });
  await chooseNumber(page, '0708080808');
  await expect(shown(page, fr.general_error)).toBeVisible();
  await chooseNumber(page, '0708080808');
  await expect(searchField(page)).toHaveCount(0);
  await button(page, fr.label_add_number).click();
  await chooseNumber(page, '+225 07 08 08 08 08');
  await expect(shown(page, fr.label_contact_existe)).toBeVisible();
  await pressBack(page);
  for (const number of ['0711111111', '0722222222']) {
    await button(page, fr.label_add_number).click();
    await chooseNumber(page, number);
  }
  await button(page, new RegExp(`^${fr.label_remove} 07 11 11 11 11`)).click();
  await expect(shown(page, fr.label_deleted_successfully.trim())).toBeVisible();
  await expect(shown(page, `2${fr.label_max(5)}`)).toBeVisible();

  await pressBack(page);
  await expect(value).toHaveCount(0);
  await button(page, /Mon crédit/).click();
  await expect(shown(page, /50.FCFA .* 400.FCFA/)).toBeVisible();
  await expect(value).toHaveValue('');
  await expect(send).toBeDisabled();

  await pressBack(page);
  await expect(value).toHaveCount(0);
  await button(page, /Pass Mix Mois/).click();
  await value.fill('500');
  const asked = watch(page, '/screens/data');
  await send.click();
  await button(page, 'Confirmer').click();
  await expect(heading(page, 'Partage réussi')).toBeVisible();
  expect(asked.find(({ receivers }) => receivers)).toMatchObject({
    screenName: 'TRANSACTION_RECAP',
    actionType: 'DATA_TRANSFER',
    receivers: [
      { key: '', value: '0708080808' },
      { key: '', value: '0722222222' },
    ],
    dataValue: { key: 'Mo', value: '500' },
  });
  await button(page, 'Voir mes soldes').click();
  await expect(shown(page, '1,4')).toBeVisible();
});
