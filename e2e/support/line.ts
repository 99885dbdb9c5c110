import { expect, type Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { button, tab } from './finders';

/** Until then, the dashboard's own cards and tabs can be found in place of the new page's. */
const dashboardLeft = (page: Page) => expect(page.getByRole('navigation')).toHaveCount(0);

/** Opens one of the services on the line's tab. */
export async function openLineService(page: Page, name: string): Promise<void> {
  await tab(page, 'Ma ligne').click();
  await button(page, name).click();
  await dashboardLeft(page);
}

export async function pickNumber(page: Page, number: string): Promise<void> {
  await page.getByRole('textbox', { name: fr.label_input_contacts }).fill(number);
  await button(page, fr.label_confirm_number).click();
}

/** From the home page to the step after the way to top up the own line. */
export async function topUpBy(page: Page, method: RegExp): Promise<void> {
  await button(page, 'Recharge').click();
  await dashboardLeft(page);
  await button(page, /Pour moi/).click();
  await button(page, method).click();
}

export async function searchBills(page: Page, by: string, value?: string): Promise<void> {
  await page.getByRole('combobox', { name: fr.label_search_by }).selectOption(by);
  if (value) await page.getByRole('textbox', { name: by }).fill(value);
  await button(page, fr.label_search_for_bills).click();
}
