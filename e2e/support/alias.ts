import { expect, type Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { button } from './finders';
import { scrollTo } from './home';

/** From home, opens one of the alias service's pages. */
export async function openAliasService(page: Page, tile: string): Promise<void> {
  await (await scrollTo(page, button(page, 'Service Pi'))).click();
  await button(page, tile).click();
}

export const aliasAmount = (page: Page) => page.getByRole('textbox', { name: fr.label_transfert_money });

/** From home to the recap of a transfer to an alias. */
export async function reachAliasRecap(page: Page): Promise<void> {
  await openAliasService(page, 'Envoyer à un alias');
  await page.getByLabel(fr.label_alias).fill('yasmine@pi');
  await aliasAmount(page).fill('2500');
  await button(page, fr.label_confirm).click();
  await page.getByText('Total à payer').waitFor();
  await expect(aliasAmount(page)).toHaveCount(0);
}
