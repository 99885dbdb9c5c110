import type { Locator } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { expect, test } from '../support/app';
import { button, heading } from '../support/finders';
import { KEYBOARDS, keyboardOverPage, phoneKeyboard, tapInSafari } from '../support/phone-keyboard';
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

test('buttons and sheets stay above a keyboard that lies over the page, until the field is left', async ({
  page,
}) => {
  const openKeyboard = await keyboardOverPage(page);
  const footOf = async (element: Locator) => {
    const { y, height } = (await element.boundingBox()) ?? { y: 0, height: 0 };
    return y + height;
  };
  await page.goto('/');
  await button(page, 'Commencer').click();
  const number = page.getByLabel('Numéro de téléphone');
  const proceed = button(page, 'Continuer');
  await number.fill('0707070707');
  await openKeyboard(400);
  await expect.poll(() => footOf(proceed)).toBeLessThan(400);

  // From one field to the next, the page keeps its height.
  const heights = await number.evaluate(async (field) => {
    const heights = [document.body.clientHeight];
    new MutationObserver(() => heights.push(document.body.clientHeight)).observe(document.body, {
      attributeFilter: ['style'],
    });
    field.blur();
    field.focus();
    await new Promise((resolve) => setTimeout(resolve));
    return heights;
  });
  expect(heights).toEqual([400]);

  // Nobody tells that the keyboard has gone.
  await number.blur();
  await expect.poll(() => footOf(proceed)).toBeGreaterThan(700);

  await button(page, /\+225/).click();
  await page.getByRole('dialog').getByRole('textbox').click();
  await expect.poll(() => footOf(page.getByRole('dialog'))).toBe(400);
  await page.keyboard.press('Escape');

  await number.tap();
  await expect.poll(() => footOf(proceed)).toBeLessThan(400);
  await tapInSafari(proceed);
  await heading(page, 'Saisissez le code').waitFor();
});

test('whoever closes the keyboard with the phone’s Back button can scan again', async ({ page, app }) => {
  await app.signIn();
  await button(page, 'Payer un marchand').click();
  const code = page.getByLabel(fr.label_merchant_code_number);
  await code.click();
  // The browser's own bars change before the keyboard is there.
  await page.evaluate(() => dispatchEvent(new Event('resize')));
  await page.setViewportSize({ width: 360, height: 420 });
  await expect(code).toBeFocused();
  await page.setViewportSize({ width: 360, height: 800 });
  await expect(code).not.toBeFocused();
});
