import { expect, type Page } from '@playwright/test';
import { button } from './finders';
import { scrollTo } from './home';

export const shopFrame = (page: Page) => page.getByTitle('Chez Adjoua');

export const shopButton = (page: Page, name: string | RegExp) =>
  shopFrame(page).contentFrame().getByRole('button', { name });

/** From the home page. */
export async function openShop(page: Page): Promise<void> {
  await (await scrollTo(page, button(page, 'Chez Adjoua'))).click();
  await expect(shopFrame(page)).toBeVisible();
}
