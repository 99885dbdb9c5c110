import type { Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { button, tab } from './finders';

export async function openChip(page: Page, name: string): Promise<void> {
  await tab(page, 'Marketplace').click();
  await page.getByRole('tab', { name }).click();
}

export async function openMusicService(page: Page): Promise<void> {
  await openChip(page, 'Services');
  await button(page, 'Musique').click();
  // The tab has the same card, until the category has slid over it.
  await page.getByRole('tablist').waitFor({ state: 'hidden' });
  await button(page, /Sons du pays/).click();
}

/** Two standard seats and a gold one, up to the recap. */
export async function chooseTickets(page: Page): Promise<void> {
  await openChip(page, 'Billetterie');
  await button(page, /Nuit de l’afro-jazz/).click();
  await button(page, 'Acheter des billets').click();
  const more = page.getByRole('dialog').getByRole('button', { name: fr.label_add });
  for (const seatClass of [0, 0, 1]) await more.nth(seatClass).click();
  await button(page, 'Continuer').click();
}
