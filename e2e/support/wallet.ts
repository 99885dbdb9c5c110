import type { Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { button, tab } from './finders';
import { enterSecretCode } from './secret-code';

export async function openWallet(page: Page, code = '2580'): Promise<void> {
  await tab(page, 'Brivon Money').click();
  await enterSecretCode(page, code);
}

export async function openScanner(page: Page): Promise<void> {
  await openWallet(page);
  await button(page, new RegExp(`${fr.label_Scan_and_pay}$`)).click();
}

/** From home. */
export async function enterMerchant(page: Page, code = '123456'): Promise<void> {
  await button(page, 'Payer un marchand').click();
  await page.getByLabel(fr.label_merchant_code_number).fill(code);
  await button(page, fr.label_continue).click();
}

/** What a merchant is paid, up to the recap. */
export async function enterAmount(page: Page, amount = '2500'): Promise<void> {
  await page.getByLabel(fr.label_payment_amount).fill(amount);
  await button(page, fr.label_pay_merchant_now).click();
}
