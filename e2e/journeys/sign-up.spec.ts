import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { texts as ar } from '../../src/l10n/ar';
import { texts as en } from '../../src/l10n/en';
import { texts as fr } from '../../src/l10n/fr';
import { expectAccessible } from '../support/accessible';
import type { App } from '../support/app';
import { expect, test } from '../support/camera';
import { deviceStore } from '../support/device-store';
import { button, heading, tab } from '../support/finders';
import { pressBack, reload } from '../support/finger';
import { phoneKeyboard } from '../support/phone-keyboard';
import { enterSecretCode } from '../support/secret-code';

const WITHOUT_LINE = '2250501020304';
const WITH_LINE = '2250701020304';

type File = { base64Content: string };
type Application = {
  creations: number;
  activationCode: string;
  detail: { document: { encryptedPhotos: File[] }; signature: { encryptedSignature: File } };
};
const application = async (app: App, msisdn = WITHOUT_LINE) =>
  (await app.sandbox('/sandbox/sign-up', { msisdn })) as Application;

/** The customer takes a video call in another app, and comes back. */
async function takeCameraAway(page: Page): Promise<void> {
  const isLive = () =>
    page.locator('video').evaluate((video: HTMLVideoElement) => (video.srcObject as MediaStream).active);
  await page.locator('video').evaluate((video: HTMLVideoElement) => {
    for (const track of (video.srcObject as MediaStream).getTracks()) track.stop();
    for (const state of ['hidden', 'visible']) {
      Object.defineProperty(document, 'visibilityState', { configurable: true, value: state });
      document.dispatchEvent(new Event('visibilitychange'));
    }
  });
  await expect.poll(isLive).toBe(true);
}

/** Both forms with the other order of steps. */
const withActivationCode = (page: Page) =>
  page.route('**/assets/cfg/ci_prod_env.json', (route) => {
    const shipped = readFileSync('server/cfg/ci_prod_env.json', 'utf8');
    return route.fulfill({
      body: shipped.replaceAll('"navigationDefault": true', '"navigationDefault": false'),
    });
  });

/** The steps of a customer who reads these texts. Pages below the top stay mounted: all is found by its role. */
function stepsOf(page: Page, S: typeof en) {
  const field = (name: string) => page.getByRole('textbox', { name, exact: true });
  const list = (name: string) => page.getByRole('combobox', { name, exact: true });
  const tap = (name: string) => button(page, name).click();
  const sees = async (title: string) => {
    await expect(heading(page, title).last()).toBeVisible();
    await page.waitForFunction(() =>
      document
        .getAnimations()
        .every(
          ({ playState, effect }) => playState !== 'running' || effect?.getTiming().iterations === Infinity,
        ),
    );
    await expectAccessible(page);
  };
  async function chooseDay(name: string, year: number) {
    await list(name).click();
    const calendar = page.getByRole('dialog');
    await calendar.getByRole('combobox').last().selectOption(String(year));
    await calendar.getByRole('combobox').first().selectOption('4');
    await calendar.getByRole('gridcell').getByText('12', { exact: true }).click();
  }
  return {
    ...{ field, list, tap, sees },
    async open() {
      await tap(S.label_accept);
      await tab(page, S.label_my_wallet_navigation_bottom).click();
      await tap(S.button_dont_have_wallet);
    },
    async fillPersonalDetails(nationality: string) {
      await list(S.label_gender('*')).selectOption({ label: S.label_mr });
      await field(S.label_first_name('*')).fill('N’Guessan');
      await field(S.label_last_name('*')).pressSequentially('Éri9c');
      await chooseDay(S.label_date_form('*'), 1990);
      await list(S.label_nationality('*')).fill(nationality.slice(1, 4));
      await page.getByRole('option', { name: nationality }).click();
      await field(S.label_birth_place('*')).fill('Daloa');
      await field(S.label_city('*')).fill('Abidjan');
    },
    async fillDocumentDetails() {
      await field(S.label_num_doc('*')).fill('CI001234567');
      await chooseDay(S.label_insurance_date('*'), 2021);
      await chooseDay(S.label_expiration_date('*'), 2031);
      await list(S.label_field_of_activity('*')).selectOption('TRADE');
      await list(S.label_income_level('*')).selectOption('LOW');
    },
    async chooseSecretCode(code: string, repeated = code) {
      await expect(heading(page, S.label_enter_new_secret_code)).toBeVisible();
      await enterSecretCode(page, code);
      await expect(heading(page, S.label_confirm_new_secret_code)).toBeVisible();
      await enterSecretCode(page, repeated);
    },
  };
}

test('a new number opens an account, chooses its code and pays a merchant', async ({ page, app, camera }) => {
  test.slow();
  const { field, list, tap, sees, ...steps } = stepsOf(page, fr);
  camera.show('a document');
  await app.signIn(WITHOUT_LINE);
  await steps.open();

  await expect(list(fr.label_country('*'))).toHaveValue('Côte d’Ivoire');
  await expect(list(fr.label_country('*'))).toBeDisabled();
  await list(fr.label_nationality('*')).fill('Atlante');
  await page.keyboard.press('Tab');
  await tap(fr.label_continue);
  for (const wrong of [list(fr.label_gender('*')), field(fr.label_city('*'))]) {
    await expect(wrong).toHaveAccessibleDescription(fr.required_input);
  }
  await expect(list(fr.label_nationality('*'))).toHaveAccessibleDescription(fr.label_choose_from_list);
  const longName = field(fr.label_last_name('*'));
  await longName.fill('Akissi Marie-Christelle');
  await expect(longName).toHaveAccessibleDescription(fr.label_name_too_long(20));
  await expect(longName).toHaveValue('Akissi Marie-Christelle');
  await longName.fill('');
  await sees(fr.label_my_informations);
  await steps.fillPersonalDetails('Ivoirienne');
  await tap(fr.label_continue);

  await sees(fr.label_photo_id);
  await page.getByRole('button', { name: /^Carte nationale/ }).click();
  await tap(fr.label_take_photo_of('recto'));
  await tap(fr.label_shutter);
  await sees(fr.label_photo_id);
  await expect(button(page, fr.label_continue)).toBeDisabled();
  await tap(fr.label_take_photo_of('verso'));
  await tap(fr.label_shutter);
  await expect(button(page, fr.label_continue)).toBeEnabled();
  await expect(page.locator('video')).toHaveCount(0);
  camera.show('the other side');
  await tap(fr.label_retake_photo('verso'));
  await expect(button(page, fr.label_shutter)).toBeEnabled();
  await takeCameraAway(page);
  await expect(button(page, fr.label_shutter)).toBeEnabled();
  await sees(fr.label_self_subscription);
  await tap(fr.label_shutter);
  await tap(fr.label_continue);

  await steps.fillDocumentDetails();
  await sees(fr.label_id_details);
  await tap(fr.label_continue);

  const terms = page.getByRole('checkbox');
  const paper = page.locator('canvas');
  const sign = () =>
    paper.dragTo(paper, { sourcePosition: { x: 40, y: 40 }, targetPosition: { x: 200, y: 120 }, steps: 10 });
  await terms.check();
  await expect(button(page, fr.label_confirm)).toBeDisabled();
  await sign();
  await tap(fr.label_delete);
  await expect(terms).not.toBeChecked();
  await tap(fr.label_terms_and_conditions);
  await sees('Votre code secret');
  await pressBack(page);
  await terms.check();
  await expect(button(page, fr.label_confirm)).toBeDisabled();
  await sign();
  await sees(fr.label_sign_contract);

  // The answer waits until the test has seen the waiting view.
  let answer = () => {};
  const seen = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await page.route('**/save-customer?*', (route) => seen.then(() => route.continue()));
  await app.fault({ path: '/self-subscription/save-customer', status: 503 });
  await button(page, fr.label_confirm).evaluate((confirm: HTMLElement) => [confirm.click(), confirm.click()]);
  await expect(page.getByText(fr.label_waiting)).toBeVisible();
  await pressBack(page);
  await expect(page.getByText(fr.label_waiting)).toBeVisible();
  answer();
  await sees(fr.label_sign_up_failed);
  await button(page, fr.label_btn_try_again).evaluate((again: HTMLElement) => [again.click(), again.click()]);
  await sees(fr.label_contract_signed);

  const { creations, detail } = await application(app);
  expect(creations).toBe(1);
  expect(detail).toMatchObject({
    identity: { gender: 'MALE', familyName: "N'Guessan", name: 'Éric', nationality: 'CI' },
    birth: { birthDate: '1990-05-12' },
    job: { activityField: 'TRADE' },
  });
  const photos = detail.document.encryptedPhotos.map(({ base64Content }) => base64Content);
  expect(new Set(photos).size).toBe(2);
  for (const photo of photos) {
    const width = await page.evaluate(async (content) => {
      const picture = Object.assign(new Image(), { src: `data:image/jpeg;base64,${content}` });
      await picture.decode();
      return picture.width;
    }, photo);
    expect([photo.slice(0, 4), width]).toEqual(['/9j/', 640]);
  }
  expect(detail.signature.encryptedSignature.base64Content).toMatch(/^iVBOR/);

  await tap(fr.label_continue);
  await sees(fr.label_final_step);
  await expect(page.getByText('0000')).toBeVisible();
  await tap(fr.label_change_my_secret_code);
  await enterSecretCode(page, '1234');
  await expect(page.getByText(fr.label_message_error_pin_policy_not_respected)).toBeVisible();
  await steps.chooseSecretCode('9036', '9037');
  await expect(page.getByText(fr.new_secret_code_not_match)).toBeVisible();
  await steps.chooseSecretCode('9036', '9036');
  await sees(fr.title_change_secret_success);
  await expect
    .poll(() => app.events(), { timeout: 30_000 })
    .toContainEqual(
      expect.objectContaining({
        name: 'Self Subscription Status Delivered',
        properties: expect.objectContaining({
          request_status: 'Success',
          gender: 'GenderType.mr',
          birth_date: '1990-05-12 00:00:00.000',
        }),
      }),
    );
  await tap(fr.label_back_to_home);

  await tab(page, fr.label_my_wallet_navigation_bottom).click();
  await enterSecretCode(page, '9036');
  await expect(button(page, /^Brivon Money Cadeau de bienvenue/).filter({ visible: true })).toBeVisible();
  await tab(page, fr.label_home_navigation_bottom).click();
  await tap('Payer un marchand');
  await page.getByLabel(fr.label_merchant_code_number).fill('123456');
  await tap(fr.label_continue);
  await page.getByLabel(fr.label_payment_amount).fill('500');
  await tap(fr.label_pay_merchant_now);
  await tap('Confirmer');
  await enterSecretCode(page, '9036');
  await expect(heading(page, 'Paiement réussi')).toBeVisible();
});

test('in Arabic, without a camera, through a failure and an activation code', async ({ page, app }) => {
  test.slow();
  const { field, tap, sees, ...steps } = stepsOf(page, ar);
  await page.addInitScript(() => {
    navigator.mediaDevices.getUserMedia = () => Promise.reject(new DOMException('', 'NotFoundError'));
  });
  await withActivationCode(page);
  await app.signIn(WITHOUT_LINE, { language: 'ar' });
  await steps.open();
  await steps.fillPersonalDetails('لبنانية');
  await sees(ar.label_my_informations);
  await tap(ar.label_continue);

  await steps.fillDocumentDetails();
  await tap(ar.label_continue);
  await sees(ar.label_complete_form_title);
  await tap(ar.label_complete_form);
  await expect(field(ar.label_address)).toHaveAccessibleDescription(ar.please_fill_in_this_field);
  await tap(ar.label_continue);
  await expect(field(ar.label_num_doc('*'))).toHaveValue('CI001234567');
  await tap(ar.label_continue);
  await tap(ar.label_ignorer_continuer);

  await page.getByRole('button', { name: /^جواز السفر/ }).click();
  await sees(ar.label_photo_id);
  await page.getByRole('button', { name: ar.label_take_photo_of('') }).click();
  await sees(ar.label_camera_cannot_be_accessed);
  for (const file of ['README.md', 'docs/screens.jpg']) {
    const chooser = page.waitForEvent('filechooser');
    await tap(ar.label_choose_photo);
    await (await chooser).setFiles(file);
    if (file === 'README.md') await expect(page.getByText(ar.general_error)).toBeVisible();
  }

  const sent: unknown[] = [];
  page.on(
    'request',
    (request) => request.url().includes('save-customer') && sent.push(request.postDataJSON()),
  );
  await app.fault({ path: '/self-subscription/save-customer', status: 500 });
  await tap(ar.label_continue);
  await sees(ar.label_sign_up_failed);
  await tap(ar.label_btn_try_again);
  await sees(ar.error_input_phone);
  expect(sent).toEqual([sent[0], sent[0]]);
  expect(sent[0]).toMatchObject({
    birth: { birthDate: '1990-05-12' },
    document: { creationDate: '2021-05-12', expirationDate: '2031-05-12' },
  });

  // The phone has ended the browser while the code was read.
  await reload(page);
  await tab(page, ar.label_my_wallet_navigation_bottom).click();
  await tap(ar.button_dont_have_wallet);
  await sees(ar.error_input_phone);
  await tap(ar.label_here);
  await sees('رمزك السري');
  await pressBack(page);

  const code = page.getByRole('textbox');
  const path = `/self-subscription/activate-customer/${WITHOUT_LINE.slice(3)}`;
  const wrong = (await application(app)).activationCode === '11111' ? '22222' : '11111';
  // What wasn't refused may be sent again.
  for (const [status, told, left] of [
    [503, ar.general_error, wrong],
    [400, 'رمز منتهٍ', ''],
  ] as const) {
    await app.fault({ path, status, answer: { message: 'رمز منتهٍ' } });
    await code.pressSequentially(wrong);
    await expect(page.getByText(told)).toBeVisible();
    await expect(code).toHaveValue(left);
  }
  await code.pressSequentially(wrong);
  await expect(page.getByText('الرمز غير صحيح. راجع الرسالة القصيرة.')).toBeVisible();
  await tap(ar.label_resend_code);
  await expect(button(page, ar.label_resend_code)).toBeHidden();
  await code.fill((await application(app)).activationCode);
  await sees(ar.label_contract_signed);
  await expect.poll(() => deviceStore(page)).not.toHaveProperty('AWAITED_ACTIVATION');

  // The home page knows of the account too, also when its first code is left for later.
  await pressBack(page);
  await sees(ar.label_final_step);
  await pressBack(page);
  await expect(page.getByRole('heading', { name: ar.label_enter_secret_code })).toBeVisible();
  await pressBack(page);
  await tap('الدفع لتاجر');
  await expect(field(ar.label_merchant_code_number)).toBeVisible();
});

test('who comes back for a code that nothing waits for is told, and begins anew', async ({ page, app }) => {
  const { tap, sees, ...steps } = stepsOf(page, fr);
  await app.signIn(WITHOUT_LINE);
  await deviceStore(page, { AWAITED_ACTIVATION: { msisdn: WITHOUT_LINE, since: Date.now() } });
  await reload(page);
  await steps.open();
  await sees(fr.error_input_phone);
  await pressBack(page);
  await sees(fr.label_my_informations);
  await pressBack(page);

  await tap(fr.button_dont_have_wallet);
  await tap(fr.label_resend_code);
  await expect(page.getByText('Aucune ouverture de compte n’est en cours.')).toBeVisible();
  await sees(fr.label_my_informations);
  await pressBack(page);
  await tap(fr.button_dont_have_wallet);
  await sees(fr.label_my_informations);
  await expect(heading(page, fr.error_input_phone)).toHaveCount(0);
});

test('a line customer confirms what the operator knows', async ({ page, app }) => {
  const { field, list, tap, sees, ...steps } = stepsOf(page, en);
  await page.emulateMedia({ colorScheme: 'dark' });
  await app.signIn(WITH_LINE, { language: 'en' });
  await app.fault({ path: `/self-subscription/${WITH_LINE}`, status: 500 });
  await steps.open();
  await sees(en.title_error_general);
  await tap(en.label_btn_try_again);
  await expect(field(en.label_first_name('*'))).toBeDisabled();
  await expect(list(en.label_date_form('*')).locator('../..').locator('button')).toBeDisabled();
  await expect(list(en.label_nationality('*'))).toHaveValue('Ivorian');
  // Nothing of the form is sent.
  await expect(page.locator('[data-step] :is(input:not([type=checkbox]), select):enabled')).toHaveCount(0);
  await expect(button(page, en.label_confirm)).toBeDisabled();
  await sees(en.label_my_informations);

  const confirm = async () => {
    await tap(en.label_confirm);
    await sees(en.label_sign_up_failed);
  };
  await app.fault({ path: '/brivon/self-subscription', status: 500, times: 3 });
  await page.getByRole('checkbox').check();
  await confirm();
  await pressBack(page);
  await tap(en.label_reject);
  await sees(en.label_continue_to_branch);
  await expect(button(page, en.label_btn_try_again)).toHaveCount(0);
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ latitude: 5.33, longitude: -4.021 });
  await tap(en.label_shop_locator);
  await expect(heading(page, en.label_shops_around_you)).toBeVisible();
  await pressBack(page);
  await sees(en.label_continue_to_branch);
  await pressBack(page);
  await tap(en.button_dont_have_wallet);
  await page.getByRole('checkbox').check();
  await confirm();
  await pressBack(page);
  await expect(page.getByRole('checkbox')).toBeChecked();
  await confirm();
  await tap(en.label_btn_try_again);
  await sees(en.label_contract_signed);
  expect((await application(app, WITH_LINE)).creations).toBe(1);

  // The wallet would ask for a code that only the next page names: whoever leaves now comes back to that.
  await pressBack(page);
  await sees(en.label_final_step);
});

test('a name stands once, whatever the phone’s keyboard does while it composes the word', async ({
  page,
  app,
}) => {
  const { field, ...steps } = stepsOf(page, fr);
  await app.signIn(WITHOUT_LINE);
  await steps.open();
  const name = field(fr.label_first_name('*'));
  await name.focus();
  const keyboard = await phoneKeyboard(page);
  for (const text of ['B', 'Ba', 'Bam']) {
    await keyboard.compose(text);
    await expect(name).toHaveValue(text);
  }
  await keyboard.finish('Bamba');
  // A digit, which no name has, leaves the caret where it was.
  for (const key of ['ArrowLeft', 'ArrowLeft', '9', 'r']) await page.keyboard.press(key);
  await expect(name).toHaveValue('Bamrba');
});
