import type { Page, Request } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { button, heading } from './finders';
import { pressBack, slidOut } from './finger';
import { confirmWithCode } from './secret-code';
import { openWallet } from './wallet';

export const amountField = (page: Page) =>
  page.getByRole('textbox', {
    name: new RegExp(`^(${fr.label_amount_transfer}|${fr.label_amount_for_each})$`),
  });
export const searchField = (page: Page) => page.getByRole('textbox', { name: fr.label_input_contacts });

/** From home, taps one of the transfers on the wallet's tab. */
export async function openFromWallet(page: Page, tile: string, code = '2580'): Promise<void> {
  await openWallet(page, code);
  await button(page, tile).click();
}

/** In the picker for one recipient. */
export async function chooseNumber(page: Page, number: string): Promise<void> {
  await searchField(page).fill(number);
  await button(page, fr.label_confirm_number).click();
}

/** In the picker for several. */
export async function addNumber(page: Page, number: string): Promise<void> {
  await searchField(page).fill(number);
  await button(page, fr.label_add).click();
}

export async function transferNow(page: Page, amount: string): Promise<void> {
  await amountField(page).fill(amount);
  await button(page, fr.label_money_transfer_btn).click();
}

/** From home to the recap of a transfer to these people. */
export async function reachRecapOfSeveral(page: Page, numbers: string[], amount: string): Promise<void> {
  await openFromWallet(page, 'Envoi groupé');
  await sendToSeveral(page, numbers, amount);
}

/** From the picker to the recap. */
export async function sendToSeveral(page: Page, numbers: string[], amount: string): Promise<void> {
  for (const number of numbers) {
    await addNumber(page, number);
    await button(page, `${fr.label_remove} ${number.replace(/(..)(?=.)/g, '$1 ')}`).waitFor();
  }
  await button(page, fr.label_confirm).click();
  await transferNow(page, amount);
  await page.getByText('Total à payer').waitFor();
}

const asksForTransfers = (request: Request) =>
  request.postData()?.includes('"MULTIPLE_TRANSFER_STATUS"') ?? false;

/** On the recap: goes back after the code, before the list of transfers has come. It comes with the next one. */
export async function callOffSeveral(page: Page): Promise<void> {
  let isLate = true;
  await page.route('**/api/screens/data', async (route) => {
    if (!asksForTransfers(route.request())) return route.fallback();
    const next = isLate && page.waitForRequest(asksForTransfers);
    isLate = false;
    await next;
    await route.continue();
  });
  const asked = page.waitForRequest(asksForTransfers);
  await confirmWithCode(page);
  await asked;
  await heading(page, fr.label_money_transfer_wallet).waitFor();
  await slidOut(page);
  await pressBack(page);
  await page.getByText(fr.title_operation_not_done).waitFor();
}
