import { texts as fr } from '../../src/l10n/fr';
import { aliasAmount, openAliasService } from '../support/alias';
import { expect, test } from '../support/app';
import { button, heading } from '../support/finders';
import { pressBack } from '../support/finger';
import { enterSecretCode } from '../support/secret-code';

test('a payment address and the customer’s number become aliases', async ({ page, app }) => {
  const sent: unknown[] = [];
  page.on('request', (one) => one.url().endsWith('/pi/aliases') && sent.push(one.postDataJSON().request));
  const next = button(page, fr.label_btn_next);
  await app.signIn();
  await openAliasService(page, 'Dernières opérations');
  await page.getByText('Aucune opération').waitFor();
  await pressBack(page);
  await app.fault({ path: '/screens/data', status: 500, times: 2 });
  const failed = page.waitForResponse((answer) => answer.status() === 500);
  await button(page, 'Créer un alias').click();
  await failed;
  await button(page, fr.label_btn_skip).click();
  await heading(page, fr.title_error_general).waitFor();
  await app.sandbox('/sandbox/faults', { faults: [] });
  await button(page, fr.label_btn_try_again).click();
  await heading(page, fr.label_title_config_alias).waitFor();
  await expect(next).toBeDisabled();

  const fillIn = async () => {
    await page.getByRole('radio', { name: fr.title_payment_adress }).check();
    await page.getByRole('combobox', { name: fr.label_nationality('*') }).fill('fr');
    await page.getByRole('option', { name: 'Française' }).click();
    await page.getByLabel(fr.label_num_cin).fill('AB123');
    await next.click();
    await expect(page.getByText(fr.required_input)).toBeInViewport();
    await page.getByRole('combobox', { name: fr.label_residence_country('*') }).fill('ma');
    await page.getByRole('option', { name: 'Mali' }).click();
  };
  const registerAndRead = async (told: string) => {
    await next.click();
    await page.getByRole('dialog', { name: told }).getByRole('button', { name: fr.label_ok }).click();
  };
  await fillIn();
  await app.fault({ path: '/pi/aliases', status: 504 });
  await registerAndRead(fr.title_payment_unknown);
  await app.fault({ path: '/pi/aliases', status: 200, answer: {} });
  await registerAndRead(fr.label_success);
  // No page has followed, but the form has closed: nobody registers it twice.
  await openAliasService(page, 'Créer un alias');
  await button(page, fr.label_btn_skip).click();
  await fillIn();
  await next.click();
  await expect(page.getByText('awa0707@pi')).toBeVisible();
  const known = { channel: 'APP', genre: 'FEMALE', identificationDocType: 'CNI' };
  const typed = { nationality: 'FR', countryOfResidence: 'ML', identificationDocNum: 'AB123' };
  expect(sent).toEqual(Array(3).fill({ ...known, ...typed, aliasType: 'ADDRESS' }));

  await button(page, 'Retour à l’accueil').click();
  await openAliasService(page, 'Créer un alias');
  await button(page, fr.label_btn_skip).click();
  await page.getByRole('radio', { name: `${fr.label_number} 07 07 07 07 07` }).check();
  await expect(page.getByLabel(fr.label_num_cin)).toHaveValue('CI007070707');
  await expect(page.getByLabel(fr.label_num_cin)).toBeDisabled();
  await next.click();
  await heading(page, fr.label_enter_secret_code).waitFor();
  await pressBack(page);
  await expect(heading(page, fr.label_enter_secret_code)).toHaveCount(0);
  await next.click();
  await app.fault({ path: '/pi/aliases', status: 200, answer: {} });
  await page.getByRole('textbox', { name: fr.label_secret_code }).fill('2580');
  await page.getByRole('dialog').getByRole('button', { name: fr.label_ok }).click();
  await openAliasService(page, 'Créer un alias');
  await button(page, fr.label_btn_skip).click();
  await page.getByRole('radio', { name: `${fr.label_number} 07 07 07 07 07` }).check();
  await next.click();
  await page.getByRole('textbox', { name: fr.label_secret_code }).fill('2580');
  await expect(heading(page, 'Alias créé')).toBeVisible();
  expect(sent[3]).toMatchObject({ ...known, aliasType: 'PHONE', nationality: 'CI' });
});

test('what goes to an alias is what the form shows, within the server’s range', async ({ page, app }) => {
  await app.signIn();
  await openAliasService(page, 'Dernières opérations');
  await page.getByText('Aucune opération').waitFor();
  await pressBack(page);
  const body = { screenName: 'TRANSACTION_RECAP', actionType: 'ALIAS_TRANSFER' };
  const answer = {
    destination: { routeName: '/RecapSubscriptionPage', body },
    range: { min: '100.5', max: '2500', unit: 'FCFA' },
  };
  await app.fault({ path: '/screens/data', status: 200, answer });
  await button(page, 'Envoyer à un alias').click();
  const confirm = button(page, fr.label_confirm);
  await aliasAmount(page).pressSequentially('25001');
  await expect(aliasAmount(page)).toHaveValue('25 001');
  await expect(confirm).toBeDisabled();
  await page.getByLabel(fr.label_alias).fill('yasmine@pi');
  for (const [amount, enabled] of [
    ['100', false],
    ['101', true],
    ['', false],
    ['2501', false],
    ['2500', true],
  ] as const) {
    await aliasAmount(page).fill(amount);
    await expect(confirm).toBeEnabled({ enabled });
  }
  await aliasAmount(page).fill('99');
  await expect(aliasAmount(page)).toHaveAccessibleDescription(/entre 100[.,]5.FCFA et 2.500.FCFA/);
  await aliasAmount(page).fill('2500');
  await page.getByLabel(fr.label_motive_transfert.trim()).fill('Loyer');
  await confirm.click();
  await expect(page.getByText('yasmine@pi · Loyer')).toBeVisible();
  await confirm.click();
  await enterSecretCode(page, '2580');
  await button(page, 'Retour à l’accueil').click();
  await openAliasService(page, 'Dernières opérations');
  await expect(button(page, /^yasmine@pi .*−2.500/)).toBeVisible();
});
