import type { Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { expectAccessible } from '../support/accessible';
import { expect, test } from '../support/app';
import { importContacts } from '../support/contacts';
import { button, heading } from '../support/finders';
import { reload, resultRead } from '../support/finger';
import { openHistoryFromHome } from '../support/home';
import { confirmWithCode } from '../support/secret-code';
import { searchField, transferNow } from '../support/transfers';

const openPicker = (page: Page) => button(page, 'Transfert d’argent').click();
const rows = (page: Page) => page.getByRole('listitem').getByRole('button');

test('imported contacts are found, paid, offered again, and named in the history', async ({ page, app }) => {
  await app.signIn();
  await openPicker(page);
  await importContacts(page);
  await expect(rows(page)).toHaveCount(4);
  await expectAccessible(page);
  await searchField(page).fill('+225 07');
  await expect(rows(page)).toHaveText([/Élan/, /Mariam/]);
  await searchField(page).fill('personne');
  await expect(page.getByRole('status').getByText(fr.label_empty_list_contacts)).toBeVisible();
  await searchField(page).fill('élan');
  await expect(rows(page)).toHaveText([/Élan/]);
  await rows(page).click();
  const numbers = page.getByRole('dialog', { name: 'Élan Kouassi' }).getByRole('listitem');
  await expect(numbers).toHaveText(['07 08 08 08 08', '05 05 05 05 05']);
  await numbers.first().click();
  await transferNow(page, '1000');
  await confirmWithCode(page);
  await button(page, 'Retour à l’accueil').click();

  await resultRead(page);
  await reload(page);
  await openPicker(page);
  const recent = page.getByRole('region', { name: fr.label_title_recent_contact });
  await importContacts(page, { Tantie: ['+225 05 04 03 02 01'] });
  await expect(rows(page)).toHaveCount(5);
  await recent.getByRole('button', { name: /Élan/ }).click();
  await expect(button(page, fr.label_money_transfer_btn)).toBeVisible();

  await page.goto('/');
  await openHistoryFromHome(page);
  await heading(page, 'Mes opérations').waitFor();
  await expect(button(page, /^Tantie Transfert envoyé/).first()).toBeVisible();
  await expect(button(page, /^Yasmine/).first()).toBeVisible();
  await page.getByRole('textbox', { name: fr.label_search_transaction }).fill('TANTIE ');
  await expect(button(page, /^Yasmine/)).toHaveCount(0);
  await expect(button(page, /^Maquis Chez Tantie/).first()).toBeVisible();
  await expect(button(page, /^Tantie Transfert envoyé/).first()).toBeVisible();
});

test('a browser without an address book says what file it wants, and draws of 5,000 contacts only those in sight', async ({
  page,
  app,
}) => {
  const cards = Array.from({ length: 5000 }, (_, index) => {
    const place = String(index).padStart(4, '0');
    return `BEGIN:VCARD\nFN:${String.fromCharCode(65 + (index % 26))} ${place}\nTEL:070000${place}\nEND:VCARD`;
  });
  await page.setViewportSize({ width: 360, height: 640 });
  await app.signIn();
  await openPicker(page);
  await page.evaluate(() => Object.defineProperty(navigator, 'contacts', { value: undefined }));
  const choose = async (name: string, text: string) => {
    await button(page, fr.label_ask_contacts_permission).click();
    const [chooser] = await Promise.all([
      page.waitForEvent('filechooser'),
      button(page, 'Choisir le fichier').click(),
    ]);
    await chooser.setFiles({ name, mimeType: 'text/plain', buffer: Buffer.from(text) });
  };
  await choose('letter.txt', 'Bonjour');
  await expect(page.getByText(/^Aucun numéro de téléphone/)).toBeVisible();
  await choose('all.vcf', cards.join('\n'));
  await expect(rows(page).first()).toContainText('A 0000');
  expect(await rows(page).count()).toBeLessThan(50);
  const lastLetter = page.locator('[aria-hidden] > span', { hasText: /^Z$/ }).last();
  await expect(lastLetter).toBeInViewport();
  await lastLetter.click();
  await expect(button(page, /^Z 0025/)).toBeInViewport();
  await searchField(page).fill('z 4991');
  await expect(rows(page)).toHaveText([/Z 4991/]);
});
