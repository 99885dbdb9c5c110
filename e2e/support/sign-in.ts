import type { Page } from '@playwright/test';
import type { App } from './app';

const AWA = '2250707070707';

/** From the welcome page to the one that asks for the code. */
export async function askForCode(page: Page, msisdn = AWA): Promise<void> {
  await page.getByRole('button', { name: 'Commencer' }).click();
  await enterNumber(page, msisdn);
}

export async function enterNumber(page: Page, msisdn = AWA): Promise<void> {
  await page.getByLabel('Numéro de téléphone').fill(msisdn.slice(3));
  await page.getByRole('button', { name: 'Continuer', exact: true }).click();
  await page.getByRole('heading', { name: 'Saisissez le code' }).waitFor();
}

export const sentCode = async (app: Pick<App, 'sandbox'>, msisdn = AWA) =>
  String((await app.sandbox('/sandbox/code', { msisdn })).code);

export async function signIn(page: Page, app: Pick<App, 'sandbox'>, msisdn = AWA): Promise<void> {
  await page.goto('/');
  await askForCode(page, msisdn);
  await page.getByLabel('Saisissez le code').fill(await sentCode(app, msisdn));
  await page.getByRole('button', { name: 'Passer' }).click();
  await page.getByRole('navigation').waitFor();
}
