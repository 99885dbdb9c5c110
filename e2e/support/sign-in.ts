import { expect, type Page } from '@playwright/test';
import type { App } from './app';
import { deviceStore } from './device-store';

const AWA = '2250707070707';

/** From the welcome page to the one that asks for the code. */
export async function askForCode(page: Page, msisdn = AWA): Promise<void> {
  await page.getByRole('button', { name: 'Commencer' }).click();
  await enterNumber(page, msisdn);
}

export async function enterNumber(page: Page, msisdn = AWA): Promise<void> {
  const field = page.getByLabel('Numéro de téléphone');
  // The last number here is offered a moment after the field has come: amid this, it would stand there too.
  await expect(async () => {
    await field.fill(msisdn.slice(3));
    expect((await field.inputValue()).replace(/\D/g, '')).toBe(msisdn.slice(3));
  }).toPass();
  await page.getByRole('button', { name: 'Continuer', exact: true }).click();
  await page.getByRole('heading', { name: 'Saisissez le code' }).waitFor();
}

export const sentCode = async (app: Pick<App, 'sandbox'>, msisdn = AWA) =>
  String((await app.sandbox('/sandbox/code', { msisdn })).code);

/** The sheet that newcomers are asked on may have opened over it already. */
const seeHome = (page: Page) => page.locator('nav').waitFor();

/** From the first start to the home page, through every page on the way. */
export async function signInByCode(page: Page, app: Pick<App, 'sandbox'>, msisdn = AWA): Promise<void> {
  await page.goto('/');
  await askForCode(page, msisdn);
  await page.getByLabel('Saisissez le code').fill(await sentCode(app, msisdn));
  await page.getByRole('button', { name: 'Passer' }).click();
  await seeHome(page);
}

export type Start = {
  language?: 'fr' | 'en' | 'ar';
  /** Opens this address, a link for one, instead of the home page. */
  at?: string;
};

/** What signing in leaves on the device, for a session that the sandbox opens without a code. */
export async function storedSession(app: Pick<App, 'sandbox'>, msisdn = AWA, language = 'fr') {
  const login = await app.sandbox('/sandbox/session', { msisdn, language });
  const { userName, firstName, lastName, email, collectData, showCollectDataBS } = login;
  return {
    SELLER_TOKEN_KEY: login.access_token,
    SELLER_TOKEN_REFRESH_KEY: login.refresh_token,
    SELLER_USER_KEY: {
      ...{ userName, name: login.name || msisdn, firstName, lastName, email, showCollectDataBS },
      mainMsisdn: msisdn,
      refreshToken: login.refresh_token,
      dataCollect: collectData,
    },
    MSISDN: msisdn,
    SELLER_LANGUAGE__KEY: language,
    COLLECT_DATA: collectData,
    SHOW_BOTTOM_SHEET_COLLECT_DATA: showCollectDataBS,
    IS_VORE_AUTHENTICATED: true,
    FIRST_LAUNCH_KEY: true,
    FLAG_ONBOARDING_KEY: { list: [{ key: msisdn, flagValue: 1 }] },
  };
}

export async function startSignedIn(
  page: Page,
  app: Pick<App, 'sandbox'>,
  msisdn = AWA,
  { language, at }: Start = {},
): Promise<void> {
  // Any file of the app's origin reaches its store without starting it.
  // An app that is still open stops the way there, or leads back from it, while it winds its history back.
  let kept: Record<string, unknown> = {};
  await expect(async () => {
    await page.goto('/icon.svg');
    kept = await deviceStore(page);
  }).toPass({ timeout: 30_000 });
  const stored = await storedSession(app, msisdn, language);
  // Whoever signed in on this phone before has seen the first steps too.
  stored.FLAG_ONBOARDING_KEY.list.push(...(Object(kept.FLAG_ONBOARDING_KEY).list ?? []));
  await deviceStore(page, stored);
  await page.goto(at ?? '/');
  if (!at) await seeHome(page);
}
