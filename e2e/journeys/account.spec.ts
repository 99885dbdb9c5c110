import AxeBuilder from '@axe-core/playwright';
import type { Locator, Page } from '@playwright/test';
import { expect, test } from '../support/app';
import { deviceStore } from '../support/device-store';
import { button } from '../support/finders';
import { pressBack } from '../support/finger';
import { enterSecretCode } from '../support/secret-code';
import { askForCode, sentCode } from '../support/sign-in';

const YASMINE = '2250708080808';

const press = (page: Page, name: string) => button(page, name).click();
const expectSoundPage = async (page: Page) =>
  expect((await new AxeBuilder({ page }).analyze()).violations).toEqual([]);

/** Blocks below the screen aren't drawn before somebody comes near them. */
const expectFurtherDown = (page: Page, text: Locator) =>
  expect(async () => {
    await page.mouse.move(180, 400);
    await page.mouse.wheel(0, 800);
    await expect(text).toBeVisible({ timeout: 500 });
  }).toPass();

/** From the home page, which is three steps back then. */
async function openSetting(page: Page, name: string): Promise<void> {
  await press(page, 'Mon profil');
  await press(page, 'Paramètres');
  await press(page, name);
}

async function backToHome(page: Page): Promise<void> {
  for (let step = 0; step < 3; step++) await pressBack(page);
}

test('every page follows from French to Arabic to English at once, and none is lost', async ({
  page,
  app,
}) => {
  await app.signIn();
  await expect(page.getByText('Actions rapides')).toBeVisible();
  await openSetting(page, 'Langue');
  await expectSoundPage(page);

  await page.getByRole('radio', { name: 'العربية' }).click();
  await expect(page.getByRole('heading', { name: 'اللغة' })).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('dir', 'rtl');
  await backToHome(page);
  await expect(page.getByText('إجراءات سريعة')).toBeVisible();
  // A sign that isn't held in its place would stand behind the amount.
  await expectFurtherDown(page, page.locator('bdi[dir=ltr]', { hasText: /^-3\s750$/ }));
  const home = page.getByRole('main').filter({ hasText: 'إجراءات سريعة' });
  expect(await home.innerText()).not.toMatch(/[٠-٩]/);

  await press(page, 'ملفي الشخصي');
  await press(page, 'الإعدادات');
  await press(page, 'اللغة');
  await page.getByRole('radio', { name: 'English' }).click();
  await expect(page.getByRole('heading', { name: 'Language' })).toBeVisible();
  await backToHome(page);
  await expect(page.locator('html')).toHaveAttribute('dir', 'ltr');
  await expect(page.getByText('Quick actions')).toBeVisible();
  await page.reload();
  await expect(page.getByText('Quick actions')).toBeVisible();
});

test('a theme holds from the tap on, until the customer leaves it to the phone', async ({ page, app }) => {
  const surface = () =>
    page
      .locator('main')
      .last()
      .evaluate((element) => {
        let shown: Element | null = element;
        while (shown && getComputedStyle(shown).backgroundColor === 'rgba(0, 0, 0, 0)')
          shown = shown.parentElement;
        return shown && getComputedStyle(shown).backgroundColor;
      });
  await app.signIn();
  await openSetting(page, 'Thème de l’application');
  const light = await surface();
  await page.getByRole('radio', { name: 'Sombre' }).click();
  await expect.poll(surface).not.toBe(light);
  const dark = await surface();
  await expectSoundPage(page);

  await page.reload();
  await page.getByRole('navigation').waitFor();
  expect(await surface()).toBe(dark);
  await openSetting(page, 'Thème de l’application');
  await page.getByRole('radio', { name: 'Par défaut du système' }).click();
  await expect.poll(surface).toBe(light);
  await page.emulateMedia({ colorScheme: 'dark' });
  await expect.poll(surface).toBe(dark);
});

/** From the account page. */
async function signOut(page: Page): Promise<void> {
  await press(page, 'Se déconnecter');
  await press(page, 'Oui, me déconnecter');
}

test('who signs out leaves nothing behind, and who can’t stays signed in', async ({ page, app }) => {
  await app.signIn();
  await expect(page.getByText('Awa Koné')).toBeVisible();
  await press(page, 'Brivon Money');
  await enterSecretCode(page, '2580');
  await expect(page.getByRole('heading', { name: 'Brivon Money' })).toBeVisible();
  const before = JSON.stringify(await deviceStore(page));
  expect(before).toContain('Awa Koné');

  await app.fault({ path: '/logout', status: 500 });
  const refusal = page.waitForResponse('**/api/logout');
  await press(page, 'Mon profil');
  await signOut(page);
  await refusal;
  await signOut(page);
  await expect(page.getByRole('heading', { name: 'Bienvenue sur Tavik' })).toBeVisible();

  await expect.poll(async () => JSON.stringify(await deviceStore(page))).not.toMatch(/Awa|Koné|Maquis/);
  await pressBack(page);
  await expect(page.getByText('Awa Koné')).toHaveCount(0);
});

test('two customers of one phone know numbers by their own contacts only', async ({ page, app }) => {
  const FATOU = {
    name: 'Fatou Bamba',
    phone: ['07 01 02 03 04'],
    serverNames: ['2250701020304', '0701020304'],
  };
  const number = page.getByText('07 01 02 03 04');
  const name = page.getByText('Fatou Bamba');
  await app.signIn();
  await expectFurtherDown(page, number);
  await deviceStore(page, { CONTACTS_KEY: { list: [{ msisdn: '2250707070707', contacts: [FATOU] }] } });
  await page.reload();
  await expectFurtherDown(page, name);
  await press(page, 'Mon profil');
  await signOut(page);
  await expect(page.getByRole('heading', { name: 'Bienvenue sur Tavik' })).toBeVisible();

  await app.signIn(YASMINE);
  await expectFurtherDown(page, number);
  await expect(name).toHaveCount(0);
  await press(page, 'Mon profil');
  await signOut(page);

  await askForCode(page);
  await page.keyboard.type(await sentCode(app));
  await expectFurtherDown(page, name);
});
