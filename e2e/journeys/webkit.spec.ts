import { By, type WebDriver } from 'selenium-webdriver';
import { texts as fr } from '../../src/l10n/fr';
import type { Backend } from '../support/app';
import { sentCode } from '../support/sign-in';
import { enter, enterFrame, hasWebKit, readResult, see, tap, test } from '../support/webkit';

test.skip(!hasWebKit, 'WebKit isn’t installed.');
// One after the other, and once more: of a hundred browsers that start side by side, the driver has lost one.
test.describe.configure({ mode: 'default', retries: 1 });

async function signIn(driver: WebDriver, backend: Backend): Promise<void> {
  await tap(driver, 'Français');
  await tap(driver, 'Commencer');
  await enter(driver, 'Numéro de téléphone', '0707070707');
  await tap(driver, 'Continuer');
  await see(driver, 'Saisissez le code');
  await enter(driver, 'Saisissez le code', await sentCode(backend));
  await tap(driver, 'Passer');
}

async function confirm(driver: WebDriver): Promise<void> {
  await tap(driver, 'Confirmer');
  await see(driver, fr.label_enter_secret_code);
  await driver.findElement(By.css('section [role=switch]')).sendKeys(' ');
  for (const digit of '2580') await tap(driver, digit);
  await readResult(driver, 'Paiement réussi');
}

test('from the first start to a merchant’s payment and the new balance', async ({ driver, backend }) => {
  await signIn(driver, backend);
  await tap(driver, 'Payer un marchand');
  await enter(driver, fr.label_merchant_code_number, '123456');
  await tap(driver, fr.label_continue);
  await enter(driver, fr.label_payment_amount, '2500');
  await tap(driver, fr.label_pay_merchant_now);
  await confirm(driver);
  await tap(driver, 'Retour à l’accueil');
  await tap(driver, 'Brivon Money : Afficher le solde');
  await see(driver, '122 875');
});

test('money is sent to another customer', async ({ driver, backend }) => {
  await signIn(driver, backend);
  await tap(driver, 'Transfert d’argent');
  await enter(driver, fr.label_input_contacts, '0708080808');
  await tap(driver, fr.label_confirm_number);
  await enter(driver, fr.label_amount_transfer, '1000');
  await tap(driver, fr.label_money_transfer_btn);
  await confirm(driver);
});

test('Back still works after a partner’s page', async ({ driver, backend }) => {
  await signIn(driver, backend);
  await tap(driver, 'Ajouter 5 000 FCFA');
  await enterFrame(driver);
  await tap(driver, 'Payer');
  await driver.switchTo().defaultContent();
  await readResult(driver, 'Argent ajouté');
  await tap(driver, 'Retour à l’accueil');
  await tap(driver, 'Ma ligne');
  // The app writes its history a moment after a tap, and no finger is on Back before. The page's clock tells when.
  await driver.executeAsyncScript('setTimeout(arguments[0], 1000)');
  await driver.navigate().back();
  await see(driver, 'Actions rapides');
});

test('a failure can be read, and leads on', async ({ driver, backend }) => {
  await signIn(driver, backend);
  await tap(driver, 'Mes factures');
  await see(driver, fr.label_search_by);
  await driver.findElement(By.xpath('//option[.="Identifiant client"]')).click();
  await enter(driver, 'Identifiant client', '100245');
  await backend.fault({ path: '/screens/data', status: 500 });
  await tap(driver, fr.label_search_for_bills);
  await see(driver, fr.title_error_general);
  await tap(driver, fr.label_btn_try_again);
  await see(driver, '12 500');
});
