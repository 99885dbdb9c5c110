import { expect, type Locator, type Page } from '@playwright/test';
import { heading } from './finders';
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
  await latest.getByText('Historique').click();
  await enterSecretCode(page, '2580');
}
