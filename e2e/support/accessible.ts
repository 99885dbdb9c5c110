import AxeBuilder from '@axe-core/playwright';
import { expect, type Page } from '@playwright/test';

export async function expectAccessible(page: Page): Promise<void> {
  // A page that still fades in has too little contrast.
  await expect(async () => expect((await new AxeBuilder({ page }).analyze()).violations).toEqual([])).toPass({
    timeout: 90_000,
  });
}
