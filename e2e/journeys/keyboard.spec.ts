import { texts as fr } from '../../src/l10n/fr';
import { expect, test } from '../support/app';
import { button } from '../support/finders';
import { hears, pressByKey, tabTo } from '../support/keyboard';
import { walletMovements } from '../support/money';
import { amountField, searchField } from '../support/transfers';

test('a customer pays with the keyboard alone, and hears where they are', async ({ page, app }) => {
  await app.signIn();
  const before = await walletMovements(app);
  await pressByKey(page, button(page, 'Transfert d’argent'));
  await hears(page, fr.label_which_number);
  await expect(page).toHaveTitle(`${fr.label_which_number} – Tavik`);

  await tabTo(page, searchField(page));
  await page.keyboard.type('0708080808');
  await pressByKey(page, button(page, fr.label_confirm_number));
  await hears(page, fr.label_which_amount);

  await tabTo(page, amountField(page));
  await page.keyboard.type('10');
  await expect(page.getByRole('alert')).toHaveText(fr.label_amount_between('100 FCFA', '500 000 FCFA'));
  await expect(page.locator(':focus')).toHaveAccessibleDescription(
    fr.label_amount_between('100 FCFA', '500 000 FCFA'),
  );
  await page.keyboard.type('00');
  await pressByKey(page, button(page, fr.label_money_transfer_btn));
  await hears(page, 'Récapitulatif');

  await pressByKey(page, button(page, 'Confirmer'));
  await hears(page, fr.label_enter_secret_code);
  await expect(page.locator('[aria-busy="true"]')).toHaveCount(0);
  await page.keyboard.type('2580');
  await hears(page, 'Paiement réussi');
  await expect(page).toHaveTitle('Paiement réussi – Tavik');
  expect(await walletMovements(app)).toEqual([-1000, ...before]);

  await pressByKey(page, button(page, 'Retour à l’accueil'));
  await hears(page, 'Transfert d’argent');
});
