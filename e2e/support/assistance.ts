import type { Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { button } from './finders';

export async function enterAsGuest(page: Page): Promise<void> {
  await page.goto('/');
  await page.getByRole('button', { name: /invité/ }).click();
  await button(page, 'Passer').click();
}

/** From the home page to an entry of the assistance page. */
export async function openAssistance(page: Page, entry: string): Promise<void> {
  await button(page, fr.label_assistance).first().click();
  await button(page, entry).click();
}

/** Notes the addresses that the app opens outside itself, instead of opening them. */
export async function catchLinks(page: Page): Promise<() => Promise<string[]>> {
  await page.evaluate(() => {
    const opened: string[] = [];
    Object.assign(window, { opened });
    HTMLAnchorElement.prototype.click = function () {
      opened.push(this.href);
    };
  });
  return () => page.evaluate(() => Object(window).opened);
}
