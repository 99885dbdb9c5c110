import type { Page } from '@playwright/test';
import { button } from './finders';

/** Numbers by name. */
type AddressBook = Record<string, string[]>;

/** The sandbox knows the numbers of this country. */
const ADDRESS_BOOK: AddressBook = {
  'Élan Kouassi': ['07 08 08 08 08', '+225 05 05 05 05 05'],
  Mariam: ['+225 07 09 09 09 09'],
  Yao: ['05 05 05 05 05'],
  'Fatou Dakar': ['+221 77 123 45 67'],
};

/** On a page that shows the contact picker: the customer brings these people in from the phone's address book. */
export async function importContacts(page: Page, book = ADDRESS_BOOK): Promise<void> {
  await page.evaluate((book) => {
    const picked = Object.entries(book).map(([name, tel]) => ({ name: [name], tel }));
    Object.defineProperty(navigator, 'contacts', {
      configurable: true,
      value: { select: async () => picked },
    });
  }, book);
  await button(page, /^(Autoriser l’accès à vos contacts|Ajouter des contacts)$/).click();
  await page.getByRole('heading', { name: 'Contacts', exact: true }).waitFor();
}
