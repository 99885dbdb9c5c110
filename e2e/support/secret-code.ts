import type { Page } from '@playwright/test';
import { button } from './finders';

/** Types a code on the keypad that is open, as a customer does who has the keys read aloud. */
export async function enterSecretCode(page: Page, code: string): Promise<void> {
  const aloud = page.getByRole('switch', { name: /Lire les touches|Read the keys|قراءة المفاتيح/ });
  if (!(await aloud.isChecked())) await aloud.press('Space');
  for (const digit of code) await page.getByRole('button', { name: digit, exact: true }).click();
}

/** On a recap. */
export async function confirmWithCode(page: Page, code = '2580'): Promise<void> {
  await button(page, 'Confirmer').click();
  await enterSecretCode(page, code);
}
