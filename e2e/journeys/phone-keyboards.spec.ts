import type { Locator } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { expect, test } from '../support/app';
import { button, heading } from '../support/finders';
import { KEYBOARDS, phoneKeyboard } from '../support/phone-keyboard';
import { sentCode } from '../support/sign-in';
import { openFromWallet, searchField } from '../support/transfers';

for (const [name, write] of Object.entries(KEYBOARDS)) {
  test(`a phone’s keyboard that ${name} signs in and names an amount`, async ({ page, app }) => {
    const keyboard = await phoneKeyboard(page);
    const type = async (field: Locator, text: string) => {
      await field.click();
      await write(keyboard, text);
    };
    await page.goto('/');
    await button(page, 'Commencer').click();
    await type(page.getByLabel('Numéro de téléphone'), '0707070707');
    await button(page, 'Continuer').click();
    await heading(page, 'Saisissez le code').waitFor();
    await type(page.getByLabel('Saisissez le code'), await sentCode(app));
    await button(page, 'Passer').click();

    await button(page, 'Payer un marchand').click();
    await type(page.getByLabel(fr.label_merchant_code_number), '123456');
    await button(page, 'Continuer').click();
    await type(page.getByPlaceholder('00'), '12500');
    await button(page, /^Payer avec/).click();
    await expect(page.getByText(/^12\s500\sFCFA$/).first()).toBeVisible();
  });
}

test('the keyboard’s own button sends what is typed while its word is open, and the field is emptied', async ({
  page,
  app,
}) => {
  await app.signIn();
  await openFromWallet(page, 'Envoi groupé');
  const keyboard = await phoneKeyboard(page);
  const search = searchField(page);
  for (const [number, shown] of [
    ['0708080808', '07 08 08 08 08'],
    ['0505050505', '05 05 05 05 05'],
  ] as const) {
    await search.click();
    await keyboard.compose(number);
    await page.keyboard.press('Enter');
    await button(page, `${fr.label_remove} ${shown}`).waitFor();
    await expect(search).toHaveValue('');
  }
});
