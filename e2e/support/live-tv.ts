import type { Page } from '@playwright/test';
import { button } from './finders';

/** From the home page to the match that is on. */
export async function openLiveMatch(page: Page): Promise<void> {
  await button(page, 'La Coupe en direct').first().click();
  await button(page, /Coupe 1/).click();
}

/** From the match to the recap of its pass. */
export async function choosePass(page: Page): Promise<void> {
  await button(page, 'Regarder en direct').click();
  await button(page, 'Acheter un pass').click();
  await button(page, 'S’abonner').click();
}
