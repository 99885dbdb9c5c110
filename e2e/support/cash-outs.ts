import type { Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { button } from './finders';

export async function openCashOuts(page: Page): Promise<void> {
  await button(page, /^Notifications/).click();
  await page.getByRole('tab', { name: fr.title_tab_pending_transaction }).click();
}
