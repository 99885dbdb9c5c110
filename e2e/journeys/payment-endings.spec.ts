import type { Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { type App, expect, test } from '../support/app';
import { openAssistance } from '../support/assistance';
import { button, heading, tab } from '../support/finders';
import { pressBack, resultRead, slidOut } from '../support/finger';
import { searchBills } from '../support/line';
import { walletMovements } from '../support/money';
import { confirmWithCode } from '../support/secret-code';
import { chooseNumber, reachRecapOfSeveral, transferNow } from '../support/transfers';
import { enterAmount, enterMerchant } from '../support/wallet';

const dialog = (page: Page, name: string | RegExp) => page.getByRole('dialog', { name });

/** Holds the answers to the requests that are posted there. Gives what lets them go. */
async function hold(page: Page, path: string): Promise<() => void> {
  let release = () => {};
  const isReleased = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route(`**/api${path}`, (route) => isReleased.then(() => route.continue()));
  return release;
}

const bill = (page: Page, amount: RegExp) => page.getByRole('checkbox', { name: amount });
const [FIRST, SECOND] = [/12\s500/, /8\s750/];

async function chooseBills(page: Page, ...amounts: RegExp[]): Promise<void> {
  await button(page, 'Mes factures').click();
  await searchBills(page, 'Identifiant client', '100245');
  for (const amount of amounts) await bill(page, amount).check();
}

async function payMerchantSlowly(page: Page, app: App): Promise<() => void> {
  await app.signIn();
  const answer = await hold(page, '/wallet/pay-merchant');
  await enterMerchant(page);
  await enterAmount(page);
  const sent = page.waitForRequest('**/api/wallet/pay-merchant');
  await confirmWithCode(page);
  await sent;
  await pressBack(page);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  while (!(await tab(page, 'Accueil').isVisible())) await pressBack(page);
  return answer;
}

test('a payment that another one has kept from leaving is told by its name', async ({ page, app }) => {
  const answer = await payMerchantSlowly(page, app);
  await button(page, 'Transfert d’argent').click();
  await chooseNumber(page, '0708080808');
  await transferNow(page, '5000');
  await button(page, 'Confirmer').click();
  answer();
  const told = dialog(page, /Yasmine Haddad, 07 08 08 08 08, 5\s000 FCFA/);
  await expect(told).toContainText(fr.error_other_payment);
  await told.getByRole('button', { name: fr.label_ok }).click();
  await expect(heading(page, 'Paiement réussi')).toBeVisible();
  expect((await walletMovements(app))[0]).toBe(-2525);
  await resultRead(page);
  await pressBack(page);
  await confirmWithCode(page);
  await expect(heading(page, 'Paiement réussi')).toBeVisible();
  expect((await walletMovements(app))[0]).toBe(-5000);
});

test('what a customer writes is still there after a slow payment’s result and a tapped message', async ({
  page,
  app,
}) => {
  const answer = await payMerchantSlowly(page, app);
  await openAssistance(page, fr.label_claims);
  await button(page, fr.label_create_new_claim).click();
  const message = page.getByRole('textbox', { name: fr.label_claim_message });
  await message.fill('Rien reçu');
  answer();
  await expect(heading(page, 'Paiement réussi')).toBeVisible();
  await resultRead(page);
  await button(page, 'Retour à l’accueil').click();
  await slidOut(page);
  await expect(message).toHaveValue('Rien reçu');

  // A tab lies below the page.
  await page.evaluate(() => {
    const data = { destinationModel: '{"routeName":"/DashboardPage","index":"2"}' };
    navigator.serviceWorker.dispatchEvent(new MessageEvent('message', { data }));
  });
  await expect(page.getByText('Ligne principale')).toBeVisible();
  await pressBack(page);
  await pressBack(page);
  await expect(message).toHaveValue('Rien reçu');
});

test('the bills that were chosen stay so until their payment has gone through, or may have', async ({
  page,
  app,
}) => {
  await app.signIn();
  await chooseBills(page, FIRST, SECOND);
  const pay = async (answer: object) => {
    await button(page, fr.label_pay_now).click();
    await app.fault({ path: '/line/pay-bills', ...answer });
    await confirmWithCode(page);
  };
  const buttonPrimary = { title: 'Réessayer', destination: { tryAgain: true } };
  const refusal = { screenData: { title: 'Solde insuffisant', buttonPrimary } };
  await pay({
    status: 200,
    answer: { destinationModel: { routeName: 'SubscriptionFailedPage' }, ...refusal },
  });
  await expect(heading(page, 'Solde insuffisant')).toBeVisible();
  await resultRead(page);
  await pressBack(page);
  await pressBack(page);
  for (const amount of [FIRST, SECOND]) await expect(bill(page, amount)).toBeChecked();

  const card = { routeName: 'InAppWebViewPage', url: 'https://card.example/', paymentStatus: '/paid' };
  await pay({
    status: 200,
    answer: { destinationModel: { ...card, body: { screenData: { title: 'Payé' } } } },
  });
  await expect(heading(page, 'card.example')).toBeVisible();
  await pressBack(page);
  await pressBack(page);
  for (const amount of [FIRST, SECOND]) await expect(bill(page, amount)).toBeChecked();

  await pay({ lost: true });
  await dialog(page, fr.title_payment_unknown).getByRole('button', { name: fr.label_close }).click();
  await expect(page.getByRole('article').getByText(fr.label_paid, { exact: true })).toHaveCount(4);
  await expect(button(page, fr.label_pay_now)).toHaveCount(0);
});

test('of the bills that are being chosen, a late answer takes away only the one that it has paid', async ({
  page,
  app,
}) => {
  await app.signIn();
  const answer = await hold(page, '/line/pay-bills');
  await chooseBills(page, FIRST);
  await button(page, fr.label_pay_now).click();
  const sent = page.waitForRequest('**/api/line/pay-bills');
  await confirmWithCode(page);
  await sent;
  await pressBack(page);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  while (!(await tab(page, 'Accueil').isVisible())) await pressBack(page);
  await chooseBills(page, FIRST, SECOND);
  answer();
  await expect(heading(page, 'Paiement réussi')).toBeVisible();
  await resultRead(page);
  await pressBack(page);
  await expect(bill(page, FIRST)).toHaveCount(0);
  await expect(bill(page, SECOND)).toBeChecked();
});

test('a payment of the second line without an answer is looked up in that line’s history', async ({
  page,
  app,
}) => {
  await app.signIn();
  await tab(page, 'Ma ligne').click();
  await button(page, 'Changer').click();
  await button(page, /07 47 47 47 47/).click();
  await expect(page.getByText('Ligne secondaire').first()).toBeVisible();
  await slidOut(page);
  await app.fault({ path: '/line/sos', lost: true });
  await button(page, 'SOS crédit').click();
  await button(page, 'Appels').click();
  await button(page, /550/).click();
  await button(page, 'Confirmer').click();
  const unknown = dialog(page, fr.title_payment_unknown);
  await unknown.waitFor();
  // It would pay again.
  await expect(button(page, 'Confirmer')).toHaveCount(0);
  await button(page, fr.label_check_history).click();
  await dialog(page, fr.label_check_history).getByRole('button', { name: 'Ma ligne' }).click();
  await dialog(page, 'Ma ligne').getByRole('button', { name: '07 47 47 47 47' }).click();
  await expect(heading(page, fr.label_my_transaction)).toBeVisible();
  await slidOut(page);
  await expect(page.getByRole('main').getByText('SOS crédit').last()).toBeVisible();
});

test('several transfers that the end of the session has kept from leaving are told at once', async ({
  page,
  app,
}) => {
  await app.signIn();
  await reachRecapOfSeveral(page, ['0708080808', '0505050505'], '1000');
  const send = await hold(page, '/wallet/transfer-multiple');
  const sent = page.waitForRequest('**/wallet/transfer-multiple');
  await confirmWithCode(page);
  await sent;
  await app.sandbox('/sandbox/expire', { msisdn: '2250707070707' });
  send();
  const told = dialog(page, fr.label_failed_money_transfer);
  await expect(told).toContainText(`Yasmine Haddad – ${fr.label_failed}`);
  await told.getByRole('button', { name: fr.label_ok }).click();
  await expect(heading(page, 'Bienvenue sur Tavik')).toBeVisible();
});

test('nothing is paid while the file is missing that tells how a payment has ended', async ({
  page,
  app,
}) => {
  await page.route(/\/dialog-[^/]*\.js/, (route) => route.abort());
  await app.signIn();
  const before = await walletMovements(app);
  await enterMerchant(page);
  await enterAmount(page);
  await confirmWithCode(page);
  await expect(page.getByText(fr.noInternetException)).toBeVisible();
  expect(await walletMovements(app)).toEqual(before);
  await page.unroute(/\/dialog-[^/]*\.js/);
  await confirmWithCode(page);
  await expect(heading(page, 'Paiement réussi')).toBeVisible();
});
