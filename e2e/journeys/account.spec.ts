import type { Locator, Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { expectAccessible } from '../support/accessible';
import { expect, test } from '../support/app';
import { configure } from '../support/configure';
import { deviceStore } from '../support/device-store';
import { button, heading, tab } from '../support/finders';
import { pressBack, resultRead } from '../support/finger';
import { openMusicService } from '../support/marketplace';
import { enterSecretCode } from '../support/secret-code';
import { askForCode, sentCode } from '../support/sign-in';

const YASMINE = '2250708080808';

const press = (page: Page, name: string) => button(page, name).click();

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
  await expectAccessible(page);

  await page.getByRole('radio', { name: 'العربية' }).click();
  await expect(page.getByRole('heading', { name: 'اللغة' })).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('dir', 'rtl');
  const toldAgain = page.waitForRequest('**/api/update-language');
  await page.getByRole('radio', { name: 'العربية' }).click();
  await toldAgain;
  await backToHome(page);
  await expect(page.getByText('إجراءات سريعة')).toBeVisible();
  // A sign that isn't held in its place would stand behind the amount.
  await expectFurtherDown(page, page.locator('bdi[dir=ltr]', { hasText: /^−3\s750$/ }));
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
  await expectAccessible(page);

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

test('who signs out leaves nothing behind, whatever the server says', async ({ page, app }) => {
  await app.signIn();
  await expect(page.getByText('Awa Koné')).toBeVisible();
  await press(page, 'Brivon Money');
  await enterSecretCode(page, '2580');
  await expect(page.getByRole('heading', { name: 'Brivon Money' })).toBeVisible();
  const before = JSON.stringify(await deviceStore(page));
  expect(before).toContain('Awa Koné');

  await app.fault({ path: '/logout', status: 401 });
  await press(page, 'Mon profil');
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

test('a new name and avatar outlast a failed save and a reload', async ({ page, app }) => {
  // The app asks once by itself when it starts.
  await Promise.all([page.waitForResponse('**/api/user-info'), app.signIn()]);
  await press(page, 'Mon profil');
  await page.route('**/api/user-info', (route) => route.fulfill({ json: {} }), { times: 1 });
  await press(page, fr.label_my_informations);
  await press(page, 'Réessayer');
  const name = page.getByRole('textbox', { name: fr.label_username });
  const save = button(page, fr.label_save_service);
  await name.fill('Awa K.');
  await name.fill('Awa Koné');
  await expect(save).toBeDisabled();
  await expectAccessible(page);

  await name.fill('Tantie Awa');
  await button(page, fr.label_change_avatar).last().click();
  await expect(button(page, fr.label_choose)).toBeDisabled();
  await press(page, `${fr.label_change_avatar} 2`);
  await press(page, fr.label_choose);
  await app.fault({ path: '/edit-user-info', status: 500 });
  await save.click();
  await expect(page.getByText(fr.general_error)).toBeVisible();
  expect((await deviceStore(page)).SELLER_USER_KEY).toMatchObject({ name: 'Awa Koné' });
  // What the answer doesn't name stays, and is sent the next time.
  await app.fault({ path: '/edit-user-info', status: 200, answer: { name: 'T. Awa', email: null } });
  await save.click();
  await expect(name).toHaveValue('T. Awa');
  await name.fill('Tantie Awa');
  const sent = page.waitForRequest('**/api/edit-user-info');
  await save.click();
  expect((await sent).postDataJSON()).toEqual({
    username: '2250707070707',
    birthdate: '1994-05-17',
    userAddress: 'Cocody, Abidjan',
    email: 'awa@example.com',
    avatar: 'atom_avatar_female_2.svg',
    name: 'Tantie Awa',
  });
  await expect(page.getByText(fr.label_update_success)).toBeVisible();
  await expect(save).toBeDisabled();
  await expect
    .poll(async () => JSON.stringify(await app.events()))
    .toMatch(/Save Button Clicked[^}]*"avatar_id":1/);

  await page.reload();
  await expect(page.getByText('Tantie Awa')).toBeVisible();
  await expect(button(page, 'Mon profil').locator('img')).toHaveAttribute('src', /female_2/);
});

test('after the consent is withdrawn the collector gets nothing more of the customer, not at sign-out either', async ({
  page,
  app,
}) => {
  await page.clock.install();
  await app.signIn();
  await openSetting(page, fr.label_about);
  await press(page, fr.label_trust_badge);
  await press(page, fr.label_content_features);
  const consent = page.getByRole('switch', { name: fr.label_improvement_program });
  await app.fault({ path: '/edit-user-info', status: 500 });
  await consent.click();
  await expect(page.getByRole('alert')).toBeVisible();
  await expect(consent).toBeChecked();
  await page.clock.fastForward(10_000);
  await expect
    .poll(async () => JSON.stringify(await app.events()))
    .toContain('Content And Features Button Clicked');

  // An answer that doesn't repeat the choice.
  await app.fault({ path: '/edit-user-info', status: 200, answer: {} });
  await consent.click();
  await expect(consent).not.toBeChecked();
  const collected: unknown[] = [];
  page.on('request', (request) => request.url().endsWith('/collect') && collected.push(request.postData()));
  for (let step = 0; step < 4; step++) await pressBack(page);
  await page.clock.fastForward(60_000);
  expect(collected).toEqual([]);
  await signOut(page);
  await expect(heading(page, 'Bienvenue sur Tavik')).toBeVisible();
  await page.clock.fastForward(60_000);
  await press(page, 'Commencer');
  await page.getByLabel('Numéro de téléphone').waitFor();
  // Whoever comes next has refused nothing.
  await expect.poll(() => collected.join('\n')).toContain('"type":"screen"');
  expect(collected.join('\n')).not.toMatch(/2250707070707|User Signed Out/);
});

test('of a customer who has refused, a start tells only who they are', async ({ page, app }) => {
  await app.signIn();
  await page.goto('/icon.svg');
  await deviceStore(page, { COLLECT_DATA: false });
  await page.goto('/');
  const batch = await page.waitForRequest(
    (request) =>
      request.url().endsWith('/collect') && Boolean(request.postData()?.includes('User Identified')),
  );
  const names = batch
    .postData()
    ?.split('\n')
    .map((line) => JSON.parse(line).name);
  expect(new Set(names)).toEqual(new Set(['2250707070707', 'User Identified']));
});

test('the money account recovers from a failed list, and tells of a blocked or missing wallet', async ({
  page,
  app,
}) => {
  await app.signIn();
  await heading(page, 'Bonjour Awa Koné').waitFor();
  await press(page, 'Mon profil');
  await app.fault({ path: '/screens/data', status: 200, answer: { items: 'none' } });
  await press(page, fr.label_item_my_brivon_money);
  await press(page, 'Réessayer');
  await expect(button(page, 'Empreinte digitale')).toBeVisible();
  await pressBack(page);

  for (const [answer, offer] of [
    [{ verify: true, blocked: true, allowUnlockAccount: true }, fr.btn_wallet_blocked_kpt],
    [{ verify: false, enableSelfSubscription: true }, fr.button_dont_have_wallet],
  ] as const) {
    await app.fault({ path: '/wallet/verify', status: 200, answer });
    await press(page, fr.label_item_my_brivon_money);
    await expect(button(page, offer)).toBeVisible();
    await pressBack(page);
  }
});

test('favourites, services and games follow what the customer does in the marketplace', async ({
  page,
  app,
}) => {
  const music = button(page, /Sons du pays/);
  await app.signIn();
  await openMusicService(page);
  await press(page, 'Options');
  await press(page, 'Ajouter aux favoris');
  await press(page, 'S’abonner');
  await press(page, 'Confirmer');
  await enterSecretCode(page, '2580');
  await press(page, 'Voir le service');
  await page.getByText('Abonnement actif').last().waitFor();

  await resultRead(page);
  await page.goto('/');
  await press(page, 'Mon profil');
  await press(page, fr.label_my_favorites);
  await press(page, 'Services');
  await expect(music).toBeVisible();
  await pressBack(page);
  await press(page, 'Événements');
  await expect(page.getByText('Aucun favori')).toBeVisible();
  await pressBack(page);
  await pressBack(page);

  await press(page, fr.label_my_purchases);
  await press(page, 'Mes jeux');
  await expect(heading(page, 'À découvrir')).toBeVisible();
  await pressBack(page);
  await press(page, 'Mes services');
  await heading(page, 'Mes services').waitFor();
  await music.click();
  await press(page, 'Options');
  await press(page, 'Se désabonner');
  await page.getByRole('radio', { name: 'C’est trop cher' }).check();
  await press(page, 'Se désabonner');
  await expect(page.getByText(fr.label_success_feedback_unsubscribe)).toBeVisible();
  await pressBack(page);
  await expect(page.getByText('Aucun abonnement')).toBeVisible();
});

test('legal texts run no script, and the permissions follow the browser', async ({ page, app, context }) => {
  await page.route('**/api/global-settings', async (route) => {
    const response = await route.fetch();
    const legalInfo =
      '<h2>Nos mentions</h2><a href="javascript:alert(1)">Piège</a><a href="tel:0707">0707</a>';
    await route.fulfill({ response, json: { ...(await response.json()), legalInfo } });
  });
  await app.signIn();
  await openSetting(page, fr.label_about);
  await press(page, fr.label_legal_information);
  await expect(heading(page, 'Nos mentions')).toBeVisible();
  await expect(page.getByRole('link')).toHaveText(['0707']);
  await pressBack(page);
  await press(page, fr.label_trust_badge);
  await press(page, fr.label_our_engagement);
  await expect(page.getByText('Vos données restent les vôtres.')).toBeVisible();
  await pressBack(page);

  await press(page, fr.label_accessible_data_application);
  const permission = (name: string) => page.getByRole('switch', { name });
  const location = permission(fr.label_location_permission);
  await expect(location).not.toBeChecked();
  await context.grantPermissions(['geolocation']);
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect(location).toBeChecked();
  await expectAccessible(page);
  await location.click();
  await expect(page.getByText(fr.text_withdraw_permission)).toBeVisible();
  await press(page, fr.label_ok);

  await page.evaluate(() =>
    Object.assign(navigator, { contacts: { select: async () => [{ name: ['Yao'], tel: ['0505050505'] }] } }),
  );
  const contacts = permission(fr.label_contacts_permission);
  await contacts.click();
  await expect(contacts).toBeChecked();
  await contacts.click();
  await press(page, fr.label_forget_contacts);
  await expect(contacts).not.toBeChecked();
  await expect.poll(async () => JSON.stringify((await deviceStore(page)).CONTACTS_KEY)).not.toContain('Yao');
});

test('a guest can rate and share the app, and is asked to sign in for the rest', async ({
  page,
  app,
  context,
}) => {
  // The operator's settings, which name the app's address, are late.
  await app.fault({ path: '/global-settings', times: 99, status: 503 });
  await configure(page, { app_store_id: 'example.tavik' });
  await context.route('https://play.google.com/**', (route) => route.fulfill({ body: 'store' }));
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.goto('/');
  await press(page, 'Continuer en tant qu’invité');
  await press(page, 'Passer');
  await press(page, 'Mon profil');
  await press(page, fr.label_rate_application);
  await button(page, fr.label_rating_btn3).waitFor();
  const store = context.waitForEvent('page');
  await button(page, fr.label_rating_btn1).last().click();
  await expect(await store).toHaveURL(/id=example\.tavik$/);
  await press(page, fr.label_rating_btn3);

  await press(page, fr.label_share);
  await press(page, fr.share_link_app);
  await expect(page.getByRole('alert')).toHaveText(fr.general_error);
  await app.fault({ path: '/global-settings', times: 0 });
  await press(page, fr.share_link_app);
  await expect(page.getByText(fr.label_link_copied)).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toContain('//get.');
  await pressBack(page);

  await expect(button(page, 'Se déconnecter')).toHaveCount(0);
  await press(page, fr.label_my_informations);
  await press(page, fr.label_connect_now);
  await expect(heading(page, fr.label_my_profile_navigation_bottom)).toHaveCount(0);
});

test('the log page shows the requests without their secrets', async ({ page, app }) => {
  await configure(page, { enable_general_log: true });
  await app.signIn();
  await tab(page, 'Brivon Money').click();
  const verified = page.waitForRequest('**/api/secret-code/verify');
  await enterSecretCode(page, '2580');
  await heading(page, 'Brivon Money').waitFor();
  await press(page, 'Mon profil');
  await press(page, 'Mode debug Remote APP');
  const entry = page.getByRole('group').filter({ hasText: '/secret-code/verify' });
  await entry.getByText('New Request').click();
  await expect(entry.getByText('"secret": "***"')).toBeVisible();
  const log = (await page.getByRole('group').allTextContents()).join();
  expect(log).not.toContain(String((await deviceStore(page)).SELLER_TOKEN_KEY));
  expect(log).not.toContain((await verified).postDataJSON().em);
});
