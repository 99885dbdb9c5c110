import type { Locator, Page } from '@playwright/test';
import { expect, test } from './app';
import { enterSecretCode } from './secret-code';

/** Back closes what the button has opened, and the customer is where they were. */
async function opensAndCloses(page: Page, opener: Locator): Promise<void> {
  const layer = page.getByRole('dialog');
  await opener.click();
  await expect(layer).toBeVisible();
  await expect(layer.and(page.locator(':focus-within'))).toBeVisible();
  await page.goBack();
  await expect(layer).toHaveCount(0);
  await expect(opener).toBeFocused();
}

test('Back closes choices, sheets and questions and gives the focus back', async ({ page, app }) => {
  await page.goto('/');
  await page.getByRole('button', { name: 'Commencer' }).click();
  await opensAndCloses(page, page.getByRole('button', { name: '+225' }));

  await app.signIn();
  await page.getByRole('navigation').getByText('Brivon Money').click();
  await enterSecretCode(page, '2580');
  await opensAndCloses(page, page.getByRole('button', { name: 'Compte principal', exact: true }));

  await page.getByRole('button', { name: 'Mon profil' }).click();
  await opensAndCloses(page, page.getByRole('button', { name: 'Se déconnecter' }));
});
