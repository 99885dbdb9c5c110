/*
 * Walks through a money transfer and the opening of an account without a pointer, checking at each
 * step what a screen reader user would be told. `tabTo`, `pressByKey` and `typeInto` move through
 * the pages, and `hears` confirms each arrival before the next key is pressed. That order is
 * needed because typed keys go to whatever has the focus at that moment.
 */
import { texts as fr } from '../../src/l10n/fr';
import { expect, test } from '../support/app';
import { button, tab } from '../support/finders';
import { hears, pressByKey, tabTo, typeInto } from '../support/keyboard';
import { walletMovements } from '../support/money';
import { amountField, searchField } from '../support/transfers';

test('a customer pays with the keyboard alone, and hears where they are', async ({ page, app }) => {
  await app.signIn();
  // The history before the payment, so that the end can demand exactly one new movement of -1000
  // in front of it.
  const before = await walletMovements(app);
  const balance = button(page, 'Ma ligne : Afficher le solde');
  await tabTo(page, balance);
  // Taken with the focus on the button and again after moving on. If both pictures were equal,
  // nothing would show a keyboard user where they are.
  const focused = await balance.screenshot();
  await page.keyboard.press('Tab');
  expect(focused.equals(await balance.screenshot()), 'a ring that is seen').toBe(false);

  await pressByKey(page, button(page, 'Transfert d’argent'));
  await hears(page, fr.label_which_number);
  await expect(page).toHaveTitle(`${fr.label_which_number} – Tavik`);

  await tabTo(page, searchField(page));
  await page.keyboard.type('0708080808');
  await pressByKey(page, button(page, fr.label_confirm_number));
  await hears(page, fr.label_which_amount);

  await tabTo(page, amountField(page));
  // 10 lies below the least amount of 100, so the error has to appear; the two zeros typed later
  // turn the same entry into 1000.
  await page.keyboard.type('10');
  await expect(page.getByRole('alert')).toHaveText(fr.label_amount_between('100 FCFA', '500 000 FCFA'));
  // The error must also describe the focused field, so that it is read out with the field and not
  // just shown near it.
  await expect(page.locator(':focus')).toHaveAccessibleDescription(
    fr.label_amount_between('100 FCFA', '500 000 FCFA'),
  );
  await page.keyboard.type('00');
  await pressByKey(page, button(page, fr.label_money_transfer_btn));
  await hears(page, 'Récapitulatif');

  await pressByKey(page, button(page, 'Confirmer'));
  await hears(page, fr.label_enter_secret_code);
  // Keys pressed while the page is still busy could be lost, so the code is typed only afterwards.
  await expect(page.locator('[aria-busy="true"]')).toHaveCount(0);
  await page.keyboard.type('2580');
  await hears(page, 'Paiement réussi');
  await expect(page).toHaveTitle('Paiement réussi – Tavik');
  expect(await walletMovements(app)).toEqual([-1000, ...before]);

  await pressByKey(page, button(page, 'Retour à l’accueil'));
  // The tile that they had left by, unless the page has drawn it anew.
  await hears(page, /^(Transfert d’argent|Accueil)$/);
});

test('a customer opens an account with the keyboard alone, and hears what is asked', async ({
  page,
  app,
}) => {
  // Triples the time limit for this long way through many forms.
  test.slow();
  const field = (name: string) => page.getByRole('textbox', { name, exact: true });
  const list = (name: string) => page.getByRole('combobox', { name, exact: true });
  // Opens the calendar with the space bar, moves one day from the selected one with the arrow key
  // `way`, and takes that day with Enter. The focus must then be back on a field whose value
  // starts with a year, such as 2024-.
  const chooseDay = async (name: string, way: string) => {
    await pressByKey(page, list(name), 'Space');
    await pressByKey(page, page.getByRole('gridcell', { selected: true }).getByRole('button'), way);
    await page.keyboard.press('Enter');
    await expect(page.locator(':focus')).toHaveValue(/^\d{4}-/);
  };
  // Stands in for a device without a camera, so that the page has to offer choosing a photo. It
  // must be set before the app loads, as it applies to pages opened from then on.
  await page.addInitScript(() => {
    navigator.mediaDevices.getUserMedia = () => Promise.reject(new DOMException('', 'NotFoundError'));
  });
  await app.signIn('2250501020304');
  await pressByKey(page, button(page, fr.label_accept));
  await pressByKey(page, tab(page, fr.label_my_wallet_navigation_bottom));
  await pressByKey(page, button(page, fr.button_dont_have_wallet));
  await hears(page, fr.label_my_informations);

  // Sent empty on purpose: the focus must go to the first missing field, and the alert must count
  // all seven, which are the ones filled in below.
  await pressByKey(page, button(page, fr.label_continue));
  await hears(page, fr.label_gender('*'));
  await expect(page.locator(':focus')).toHaveAccessibleDescription(fr.required_input);
  await expect(page.getByRole('alert')).toHaveText(fr.label_fields_to_complete(7));
  await typeInto(page, list(fr.label_gender('*')), fr.label_mr);
  await typeInto(page, field(fr.label_first_name('*')), 'Bamba');
  await typeInto(page, field(fr.label_last_name('*')), 'Awa');
  await chooseDay(fr.label_date_form('*'), 'ArrowLeft');
  // Part of the word narrows the list; the arrow and Enter then pick from what is left.
  await typeInto(page, list(fr.label_nationality('*')), 'ivoir');
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await typeInto(page, field(fr.label_birth_place('*')), 'Daloa');
  await typeInto(page, field(fr.label_city('*')), 'Abidjan');
  await pressByKey(page, button(page, fr.label_continue));

  await hears(page, fr.label_photo_id);
  await pressByKey(page, page.getByRole('button', { name: /^Passeport/ }));
  await hears(page, fr.label_photo_id);
  await pressByKey(page, page.getByRole('button', { name: fr.label_take_photo_of('') }));
  await hears(page, fr.label_camera_cannot_be_accessed);
  // Waiting starts before the button is pressed, or the chooser could open unnoticed.
  const chooser = page.waitForEvent('filechooser');
  await pressByKey(page, button(page, fr.label_choose_photo));
  await (await chooser).setFiles('docs/screens.jpg');
  await hears(page, fr.label_verify_pic);
  await pressByKey(page, button(page, fr.label_continue));

  await hears(page, fr.label_id_details);
  await typeInto(page, field(fr.label_num_doc('*')), 'CI001234567');
  // The two dates are moved in opposite directions, one day back for this one and one day forward
  // for the expiry.
  await chooseDay(fr.label_insurance_date('*'), 'ArrowLeft');
  await chooseDay(fr.label_expiration_date('*'), 'ArrowRight');
  await typeInto(page, list(fr.label_field_of_activity('*')), 'Com');
  await typeInto(page, list(fr.label_income_level('*')), 'Moins');
  await pressByKey(page, button(page, fr.label_continue));

  await hears(page, fr.label_sign_contract);
  // The signature puts the entry of the last name field first: 'Awa' was typed there and 'Bamba'
  // as the first name.
  await pressByKey(page, button(page, fr.label_sign_with_name('Awa Bamba')));
  await expect(page.getByRole('status').filter({ hasText: fr.label_signed })).toBeAttached();
  // A checkbox is toggled by the space bar, not by Enter.
  await pressByKey(page, page.getByRole('checkbox'), 'Space');
  await pressByKey(page, button(page, fr.label_confirm));
  await hears(page, fr.label_success);
});
