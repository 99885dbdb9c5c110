import type { Page } from '@playwright/test';
import { expect, test } from '../support/app';
import { button, tab } from '../support/finders';
import { enterSecretCode } from '../support/secret-code';

async function payFromWallet(page: Page): Promise<void> {
  await button(page, 'Confirmer').click();
  await enterSecretCode(page, '2580');
  await button(page, 'Voir ma ligne').click();
  await expect(tab(page, 'Ma ligne')).toHaveAttribute('aria-current', 'page');
}

test('what is bought for the line shows on it at once, and among the purchases', async ({ page, app }) => {
  await app.signIn();
  await tab(page, 'Ma ligne').click();
  await expect(page.getByText('2,4 Go')).toBeVisible();
  await button(page, /^Pass Jour/).click();
  await payFromWallet(page);
  await expect(page.getByText('3,4 Go')).toBeVisible();

  await expect(page.getByText('1 850 FCFA')).toBeVisible();
  await button(page, 'Recharger').click();
  await button(page, /^2 000 FCFA/).click();
  await payFromWallet(page);
  await expect(page.getByText('3 850 FCFA')).toBeVisible();

  await button(page, 'Mes pass').click();
  await expect(button(page, /^Pass Jour$/)).toBeVisible();
  await page.getByRole('combobox').selectOption('Cette semaine');
  await expect(page.getByText('-300 FCFA').filter({ visible: true })).toBeVisible();
});
