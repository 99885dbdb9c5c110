import { renderSVG } from 'uqr';
import { texts as ar } from '../../src/l10n/ar';
import { texts as fr } from '../../src/l10n/fr';
import type { App } from '../support/app';
import { expect, test } from '../support/camera';
import { button, heading } from '../support/finders';
import { pressBack, reload, resultRead, tapAsItComes } from '../support/finger';
import { scrollTo } from '../support/home';
import { installed } from '../support/installed';
import { hears } from '../support/keyboard';
import { openByLink } from '../support/links';
import { confirmWithCode, enterSecretCode } from '../support/secret-code';
import { enterNumber, sentCode, startSignedIn } from '../support/sign-in';
import { enterAmount, enterMerchant, openScanner, openWallet } from '../support/wallet';

const AWA = '2250707070707';

/** What was paid to merchants since the test began, newest first, as the operator's books have it. */
async function payments(app: App): Promise<number[]> {
  const { entries } = (await app.sandbox('/sandbox/books', { msisdn: AWA })) as {
    entries: { operation: string; amount: number }[];
  };
  const amounts = entries.filter(({ operation }) => operation === 'PAY_MERCHANT').map(({ amount }) => amount);
  return amounts.slice(0, -1);
}

const LANGUAGES = [
  {
    S: fr,
    theme: 'light',
    payMerchant: 'Payer un marchand',
    confirm: 'Confirmer',
    paid: 'Paiement réussi',
    again: 'Payer une seconde fois ?',
    home: 'Retour à l’accueil',
  },
  {
    S: ar,
    theme: 'dark',
    payMerchant: 'الدفع لتاجر',
    confirm: 'تأكيد',
    paid: 'تم الدفع بنجاح',
    again: 'الدفع مرة ثانية؟',
    home: 'العودة إلى الصفحة الرئيسية',
  },
] as const;

for (const { S, theme, ...said } of LANGUAGES) {
  test(`from a scanned code to the new balance at home: ${said.payMerchant}, ${theme}`, async ({
    page,
    app,
    camera,
  }) => {
    camera.show('123456');
    await page.emulateMedia({ colorScheme: theme });
    await app.signIn();
    if (S === ar) {
      await openByLink(page, app, { routeName: '/LanguagePage' });
      await page.getByText('العربية').click();
      await expect(page.locator('html')).toHaveAttribute('dir', 'rtl');
      await pressBack(page);
    }
    const scanAndPay = async () => {
      await button(page, said.payMerchant).click();
      await expect(page.getByLabel(S.label_merchant_code_number)).toHaveValue('123456');
      await button(page, S.label_continue).click();
      await page.getByLabel(S.label_payment_amount).fill('2500');
      await button(page, S.label_pay_merchant_now).click();
      await button(page, said.confirm).dblclick();
      await enterSecretCode(page, '2580');
    };
    await scanAndPay();
    await expect(heading(page, said.paid)).toBeVisible();
    expect(await payments(app)).toEqual([-2525]);

    await button(page, said.home).click();
    const tapMeantForWait = tapAsItComes(page, said.again);
    await scanAndPay();
    const question = page.getByRole('dialog', { name: said.again });
    await tapMeantForWait;
    await expect(question).toHaveAttribute('data-open');
    expect(await payments(app)).toEqual([-2525]);
    await question.getByRole('button', { name: S.label_continue }).dblclick();
    await expect(heading(page, said.paid)).toBeVisible();
    expect(await payments(app)).toEqual([-2525, -2525]);

    await button(page, said.home).click();
    await button(page, new RegExp(S.label_show_balance)).last().click();
    await expect(page.getByText('120 350')).toBeVisible();
    await page.mouse.wheel(0, 900);
    await expect(page.getByText('−2 525')).toHaveCount(2);
  });
}

for (const [whose, code] of [
  ['a merchant’s', 'dazivezododidivera://ci/merchantPayment?agentCode=123456&amount=2500'],
  ['an instant payment’s', '00020136260012int.bceao.pi0106123456540425005802CI'],
] as const) {
  test(`${whose} code that names the amount is paid in a sheet over the scanner`, async ({
    page,
    app,
    camera,
  }) => {
    camera.show(code);
    await app.signIn();
    await openScanner(page);
    const amount = page.getByLabel(fr.label_amount_to_send);
    await expect(amount).toHaveValue('2 500');
    await amount.fill('99999999');
    await expect(page.getByRole('alert')).toHaveText(/^Veuillez saisir un montant entre/);
    await amount.fill('2500');
    await page.getByRole('dialog').getByRole('button', { name: 'Continuer' }).click();
    await confirmWithCode(page);
    await expect(heading(page, 'Paiement réussi')).toBeVisible();
    expect(await payments(app)).toEqual([-2525]);
  });
}

test('the merchant of another country is refused in words, not taken for ours', async ({
  page,
  app,
  camera,
}) => {
  camera.show('dazivezododidivera://CM/openMerchantPayment?agentCode=123456');
  await app.signIn();
  await button(page, 'Payer un marchand').click();
  await expect(page.getByText(fr.error_code_of_other_country)).toBeVisible();
  await expect(page.getByLabel(fr.label_merchant_code_number)).toHaveValue('');
  await expect(button(page, fr.label_scan_again)).toBeVisible();
});

test('a scanned person’s amount keeps its decimals, and each new amount has its fee told', async ({
  page,
  app,
  camera,
}) => {
  camera.show('https://tavik.example/transfer/2250708080808?amount[value]=250,5&amount[currency]=FCFA');
  await app.signIn();
  await openScanner(page);
  const amount = page.getByLabel(fr.label_amount_to_send);
  await expect(amount).toHaveValue('250,5');
  await amount.press('Backspace');
  await amount.press('Backspace');
  await amount.pressSequentially('0.50');
  await expect(amount).toHaveValue('2 500.50');
  const asked = page.waitForRequest((request) => request.postData()?.includes('"amount":"2500.50"') ?? false);
  await page.getByRole('switch', { name: fr.label_pay_the_withdrawal_fee }).click();
  await asked;
  // Nobody types while the app waits for the fee.
  await expect(page.locator('dialog[open]')).toHaveCount(0);
  await amount.fill('1.000');
  await expect(amount).toHaveValue('1 000');
  await expect(page.getByText(fr.label_The_withdrawal_fee('20', 'FCFA'))).toBeVisible();
  await amount.fill('5000');
  await expect(page.getByText(fr.label_The_withdrawal_fee('100', 'FCFA'))).toBeVisible();
});

test('the tabs change between the merchant’s code and the customer’s own', async ({ page, app }) => {
  const field = page.getByLabel(fr.label_merchant_code_number);
  await app.signIn();
  await (await scrollTo(page, button(page, 'Paiement marchand'))).click();
  await button(page, 'Scanner un code').click();
  await page.getByRole('tab', { name: fr.label_my_qr_code, selected: false }).click();
  await expect(page.getByRole('img', { name: fr.label_my_qr_code })).toBeVisible();
  await expect(page.getByRole('tab', { selected: true })).toHaveText(fr.label_my_qr_code);
  await expect(field).toHaveCount(0);
  await page.getByRole('tab', { name: fr.label_tab_scan_code }).click();
  await field.fill('123456');
  await button(page, fr.label_continue).click();
  await expect(page.getByLabel(fr.label_payment_amount)).toBeVisible();
});

test('without a camera, a picture of the code does', async ({ page, app, context }) => {
  await context.clearPermissions();
  await app.signIn();
  const album = await context.newPage();
  await album.setContent(renderSVG('123456'));
  const buffer = await album.screenshot();
  await album.close();

  await button(page, 'Payer un marchand').click();
  await expect(heading(page, fr.label_camera_cannot_be_accessed)).toBeVisible();
  const picture = page.getByLabel(fr.label_scan_picture);
  await picture.setInputFiles({ name: 'code.png', mimeType: 'image/png', buffer });
  await expect(page.getByLabel(fr.label_merchant_code_number)).toHaveValue('123456');
});

test('tells whose code it isn’t, what a merchant takes, and who refuses to be paid', async ({
  page,
  app,
}) => {
  await app.signIn();
  await enterMerchant(page, '99999');
  await expect(heading(page, 'Aucun marchand n’a ce code.')).toBeVisible();
  await button(page, fr.label_change_code).click();
  await hears(page, fr.label_merchant_code_number);

  await page.getByLabel(fr.label_merchant_code_number).fill('44004');
  await button(page, fr.label_continue).click();
  await enterAmount(page);
  await confirmWithCode(page);
  await expect(
    page.getByRole('dialog').getByText('Ce marchand ne peut pas recevoir de paiement'),
  ).toBeVisible();
  expect(await payments(app)).toEqual([]);
});

const link = (amount: number) => `/merchantPayment/123456?amount[value]=${amount}&amount[currency]=XOF`;

test('a link opened while signed out leads to its payment after signing in', async ({ page, app }) => {
  await page.goto(link(2500));
  await page.getByRole('dialog').getByRole('button', { name: fr.label_connect_now }).click();
  await enterNumber(page);
  await page.getByLabel('Saisissez le code').fill(await sentCode(app));
  await button(page, 'Passer').click();
  await confirmWithCode(page);
  await expect(heading(page, 'Paiement réussi')).toBeVisible();
  expect(await payments(app)).toEqual([-2525]);

  await resultRead(page);
  await page.goto(link(250_000));
  await expect(page.getByLabel(fr.label_payment_amount)).toHaveValue('250 000');
  await expect(button(page, fr.label_pay_merchant_now)).toBeDisabled();
});

test('whoever has followed a link to no merchant can correct its code', async ({ page, app }) => {
  await app.signIn();
  await page.goto('/merchantPayment/12345');
  await button(page, fr.label_change_code).click();
  const code = page.getByLabel(fr.label_merchant_code_number);
  await expect(code).toHaveValue('12345');
  await code.fill('123456');
  await button(page, fr.label_continue).click();
  await expect(page.getByLabel(fr.label_payment_amount)).toBeVisible();
});

test('with the connection cut at each step nothing is lost, and nothing is paid twice', async ({
  page,
  app,
  context,
}) => {
  const reconnect = async () => {
    await expect(heading(page, fr.title_error_connexion)).toBeVisible();
    await context.setOffline(false);
    await button(page, fr.label_btn_try_again).click();
  };
  await app.signIn();
  await installed(page);
  await context.setOffline(true);
  await enterMerchant(page);
  await reconnect();
  await page.getByLabel(fr.label_payment_amount).waitFor();
  await context.setOffline(true);
  await enterAmount(page);
  await reconnect();

  await button(page, 'Confirmer').click();
  await button(page, 'Chiffre masqué').first().waitFor();
  await context.setOffline(true);
  await enterSecretCode(page, '2580');
  await expect(page.getByRole('alert')).toHaveText(fr.noInternetException);
  await context.setOffline(false);
  expect(await payments(app)).toEqual([]);

  await app.fault({ path: '/wallet/pay-merchant', lost: true });
  await enterSecretCode(page, '2580');
  const unknown = page.getByRole('dialog', { name: fr.title_payment_unknown });
  await unknown.getByRole('button', { name: fr.label_check_history }).click();
  await expect(page.getByText('−2 525').filter({ visible: true })).toHaveCount(1);
  expect(await payments(app)).toEqual([-2525]);

  await button(page, 'Tout voir').filter({ visible: true }).last().click();
  // The wallet has the same row, and is still there as the history slides in.
  const history = page.getByRole('main').filter({ has: heading(page, 'Mes opérations') });
  await history.getByRole('button', { name: /Maquis Chez Tantie .*−2 525/ }).click();
  await expect(page.getByRole('dialog', { name: '−2 525' }).getByText('Effectuée')).toBeVisible();
});

test('who closes the app on a payment without an answer hears of it once, and nobody else does', async ({
  page,
  app,
  context,
}) => {
  await app.signIn();
  await enterMerchant(page);
  await enterAmount(page);
  await app.fault({ path: '/wallet/pay-merchant', delay: 60_000 });
  const sent = page.waitForRequest('**/api/wallet/pay-merchant');
  await confirmWithCode(page);
  await sent;

  const reopened = await context.newPage();
  const unknown = reopened.getByRole('dialog', { name: fr.title_payment_unknown });
  const expectNoWord = async (name: string) => {
    await expect(heading(reopened, `Bonjour ${name}`)).toBeVisible();
    await reopened.waitForLoadState('networkidle');
    await expect(unknown).toBeHidden();
  };
  await reopened.goto('/');
  // The first window still waits for the answer.
  await expectNoWord('Awa Koné');
  await page.close();
  await startSignedIn(reopened, app, '2250708080808');
  await expectNoWord('Yasmine Haddad');

  await startSignedIn(reopened, app);
  await unknown.getByRole('button', { name: fr.label_close }).click();
  await reload(reopened);
  await expect(heading(reopened, 'Bonjour Awa Koné')).toBeVisible();
  await expect(unknown).toBeHidden();
});

test('after a lost answer, neither stray taps nor the history from before hide the payment', async ({
  page,
  app,
}) => {
  const olderPayment = page.getByText('−3 750').filter({ visible: true });
  await app.signIn();
  await openWallet(page);
  await expect(olderPayment).toBeVisible();
  await button(page, 'Accueil').click();
  await enterMerchant(page);
  await enterAmount(page);
  await button(page, 'Confirmer').waitFor();

  let reconnect = () => {};
  const networkIsBack = new Promise<void>((resolve) => {
    reconnect = resolve;
  });
  await page.route('**/api/screens/data', (route) => networkIsBack.then(() => route.continue()));
  await app.fault({ path: '/wallet/pay-merchant', lost: true });
  const tapMeantForWait = tapAsItComes(page, fr.title_payment_unknown);
  await confirmWithCode(page);
  const unknown = page.getByRole('dialog', { name: fr.title_payment_unknown });
  await tapMeantForWait;
  // Where "Confirm" is.
  await page.mouse.click(180, 760);
  await expect(unknown).toHaveAttribute('data-open');
  await unknown.getByRole('button', { name: fr.label_check_history }).click();
  await expect(heading(page, fr.label_brivon_money)).toBeVisible();
  await expect(olderPayment).toBeHidden();
  reconnect();
  await expect(page.getByText('−2 525').filter({ visible: true })).toBeVisible();
});

test('whose session ends during a payment hears at the next start that it may have gone through', async ({
  page,
  app,
  context,
}) => {
  await app.signIn();
  await enterMerchant(page);
  await enterAmount(page);
  const otherTab = await context.newPage();
  await page.route('**/api/wallet/pay-merchant', async (route) => {
    const response = await route.fetch();
    await app.sandbox('/sandbox/expire', { msisdn: AWA });
    await otherTab.goto('/');
    await heading(page, 'Bienvenue sur Tavik').waitFor();
    await route.fulfill({ response });
  });
  const answered = page.waitForResponse('**/api/wallet/pay-merchant');
  await confirmWithCode(page);
  await answered;
  // Whoever holds the phone now goes on, and isn't told.
  await button(page, 'Commencer').click();
  await page.getByLabel('Numéro de téléphone').fill('0708080808');
  const unknown = page.getByRole('dialog', { name: fr.title_payment_unknown });
  await expect(unknown).toBeHidden();
  await startSignedIn(page, app);
  await expect(unknown).toBeVisible();
  expect(await payments(app)).toEqual([-2525]);
});
