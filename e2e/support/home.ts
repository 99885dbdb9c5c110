import { expect, type Locator, type Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { button, heading } from './finders';
import { enterSecretCode } from './secret-code';

/** Blocks are drawn when they come near: scrolls the page on top until this is there. */
export async function scrollTo(page: Page, target: Locator): Promise<Locator> {
  await expect(async () => {
    await page.mouse.move(180, 400);
    await page.mouse.wheel(0, 700);
    await expect(target).toBeVisible({ timeout: 300 });
  }).toPass({ intervals: [0] });
  return target;
}

/** By way of the last transactions, whose own link asks for the code. */
export async function openHistoryFromHome(page: Page): Promise<void> {
  const latest = page.locator('section', { has: heading(page, 'Dernières opérations') });
  await (await scrollTo(page, latest.getByText('Tout voir'))).click();
  await expect(page.getByRole('navigation')).toHaveCount(0);
  await latest.getByText('Tout voir').click();
  await enterSecretCode(page, '2580');
}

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
