import { expect, type Page } from '@playwright/test';
import { button, heading } from './finders';

export async function openTv(page: Page): Promise<void> {
  await button(page, 'Tavik TV').click();
  await expect(heading(page, 'Tavik TV')).toBeVisible();
}

export const row = (page: Page, name: string) => page.getByRole('region', { name, exact: true });

export const card = (page: Page, list: string, title: string) =>
  row(page, list).getByRole('button', { name: title });

/** While one page slides over another, both arrows are there. */
export async function back(page: Page): Promise<void> {
  await expect(button(page, 'Retour')).toHaveCount(1);
  await button(page, 'Retour').click();
}
