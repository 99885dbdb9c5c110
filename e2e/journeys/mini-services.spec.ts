import AxeBuilder from '@axe-core/playwright';
import type { Page, Route } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import type { App } from '../support/app';
import { expect, test } from '../support/camera';
import { button, heading, tab } from '../support/finders';
import { pressBack } from '../support/finger';
import { openByLink } from '../support/links';
import { phoneKeyboard } from '../support/phone-keyboard';
import { confirmWithCode, enterSecretCode } from '../support/secret-code';
import { enterAmount, enterMerchant, openScanner, openWallet } from '../support/wallet';

const msisdn = '2250707070707';
const stepOf = (reference: string, step: string) =>
  `/mini-services/devoze/app/bm/v9/services/reference/${reference}/steps/${step}`;

const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const received = async (app: App) =>
  (await app.sandbox('/sandbox/mini-services', { msisdn })).received as { form?: object }[];

async function enterTextedCode(page: Page, app: App) {
  await field(page, 'Code').waitFor();
  await field(page, 'Code').fill(String((await app.sandbox('/sandbox/service-code', { msisdn })).code));
  await button(page, 'Valider').click();
}

async function reachKeypadOfPayment(page: Page) {
  await enterMerchant(page);
  await enterAmount(page);
  await button(page, 'Confirmer').click();
}

test('a withdrawal asks guests to sign in, and customers without a wallet to open one', async ({
  page,
  app,
}) => {
  await page.goto('/');
  await button(page, fr.label_continue_as_guest).click();
  await button(page, fr.label_btn_skip).click();
  await button(page, 'Retrait').click();
  await expect(page.getByRole('dialog', { name: 'Connectez-vous' })).toBeVisible();

  await app.signIn('2250501020304');
  await button(page, fr.label_accept).click();
  await button(page, 'Retrait').click();
  await expect(button(page, fr.button_dont_have_wallet)).toBeVisible();
});

test('a wallet that three wrong codes have blocked is unlocked, and pays', async ({ page, app }) => {
  await app.signIn();
  await openWallet(page, '1111');
  await expect(page.getByRole('alert').filter({ hasText: /./ })).toBeVisible();
  await enterSecretCode(page, '1111');
  await button(page, fr.label_btn_try_again).click();
  await enterSecretCode(page, '1111');
  await button(page, fr.label_cancel).click();
  await button(page, 'Payer un marchand').waitFor();
  await tab(page, 'Brivon Money').click();
  await button(page, fr.btn_wallet_blocked_kpt).click();

  await button(page, /^Je connais mon code/).click();
  const verified = page.waitForResponse('**/wallet/verify');
  await enterTextedCode(page, app);
  // The wallet's tab hears of it at once, but its keypad waits until the service has been left.
  await verified;
  await expect(heading(page, 'Votre compte est débloqué')).toBeVisible();
  await button(page, 'Terminer').click();
  await enterSecretCode(page, '2580');
  await expect(button(page, 'Compte principal')).toBeVisible();

  await tab(page, 'Accueil').click();
  await reachKeypadOfPayment(page);
  await enterSecretCode(page, '2580');
  await expect(heading(page, 'Paiement réussi')).toBeVisible();
});

test('whoever has forgotten the code sets a new one in the middle of a payment, and pays with it', async ({
  page,
  app,
}) => {
  await app.signIn();
  await reachKeypadOfPayment(page);
  await button(page, fr.label_forgot_secret_code).click();
  await button(page, 'Recevoir le SMS').click();
  await field(page, 'Code').fill('000000');
  await button(page, 'Valider').click();
  // The service's own red, which a dark page lightens.
  const refusal = page.getByText('Ce code n’est pas le bon.');
  await expect(refusal).toHaveCSS('color', /^oklab\(0\.56/);
  await page.locator('html').evaluate((html) => html.setAttribute('data-theme', 'dark'));
  await expect(refusal).toHaveCSS('color', /^oklab\(0\.87/);
  await enterTextedCode(page, app);
  await expect(page.getByLabel('Nouveau code secret')).toHaveAttribute('type', 'password');
  await page.getByLabel('Nouveau code secret').fill('7391');
  await page.getByLabel('Confirmez le code').fill('7391');
  // The new code is saved, and the phone doesn't hear of it.
  const lose = async (route: Route) => {
    await route.fetch();
    await route.abort();
  };
  await page.route(`**${stepOf('secret-code-forgotten-pinpad', 'next')}`, lose, { times: 1 });
  await button(page, 'Enregistrer').click();
  await button(page, 'Retour').last().click();
  await button(page, 'Enregistrer').click();
  await expect(heading(page, 'Votre code est modifié')).toBeVisible();
  await button(page, 'Terminer').click();
  await enterSecretCode(page, '7391');
  await expect(heading(page, 'Paiement réussi')).toBeVisible();
});

/** Signs in, and opens a service up to its keypad. */
async function reachCodeOfDeposit(page: Page, app: App): Promise<void> {
  await app.signIn();
  await openByLink(page, app, {
    routeName: '/OpenServiceVuruzPage',
    body: { reference: 'withdraw-deposit' },
  });
  await button(page, /^Déposer/).click();
  await page.getByRole('combobox').fill('plateau');
  await page.keyboard.press('Enter');
  await field(page, 'Montant').fill('5000');
  await button(page, 'Continuer').click();
  await button(page, 'Confirmer').click();
}

test('a wallet that is blocked in the middle of a service is unlocked, and the service goes on', async ({
  page,
  app,
}) => {
  await reachCodeOfDeposit(page, app);
  await enterSecretCode(page, '1111');
  await expect(page.getByRole('alert').filter({ hasText: /./ })).toBeVisible();
  await enterSecretCode(page, '1111');
  await button(page, fr.label_btn_try_again).click();
  await enterSecretCode(page, '1111');
  await button(page, fr.btn_wallet_blocked_kpt).click();
  await button(page, /^Je connais mon code/).click();
  await enterTextedCode(page, app);
  await button(page, 'Terminer').click();
  await enterSecretCode(page, '2580');
  await expect(heading(page, 'Dépôt effectué')).toBeVisible();
});

/** A field, what is typed into it in turn, and what it says to each but the last. */
const TYPED: [string, ...[string, string?][]][] = [
  ['Nom complet', ['Awa 2', 'ne doit pas contenir ces caractères : 0123456789'], ['Awa Koné']],
  ['E-mail', ['awa', 'Saisissez une adresse comme awa@exemple.ci'], ['awa@example.ci']],
  ['Numéro d’un proche', ['07 AWA', 'ne doit contenir que ces caractères : +0123456789'], ['0708080808']],
  [
    'Mot de passe du contrat',
    ['abc', 'doit contenir au moins 6 caractères'],
    ['abcdef', 'au moins un caractère A-Z'],
    ['ABCDEF', 'au moins un caractère a-z'],
    ['Abcdef', 'au moins un caractère 0-9'],
    ['Abcde1', 'un caractère spécial : !@#$%^&*'],
    ['Abcde1!'],
  ],
  [
    'Prix d’achat',
    ['19999', 'supérieur ou égal à 20000'],
    ['900001', 'inférieur ou égal à 900000'],
    ['125000,5', 'un montant sans décimales'],
    ['125 000,00'],
  ],
];

test('a scanned code opens a service with every kind of scene', async ({ page, app, camera }) => {
  test.slow();
  camera.show('bmk://assur');
  await app.signIn();
  await openScanner(page);
  await expect(heading(page, 'Brivon Assur')).toBeVisible();
  expect(await received(app)).toEqual([
    {
      language: 'fra',
      resolution: 'high',
      qr_code: { payload: 'bmk://assur' },
      device_info: { platform: 'android' },
    },
  ]);
  expect(
    (await new AxeBuilder({ page }).include('[data-form]').disableRules('color-contrast').analyze())
      .violations,
  ).toEqual([]);
  camera.show('SN-4471');
  await button(page, /^Tous risques/).click();

  await test.step('the form', async () => {
    await button(page, 'Continuer').click();
    await expect(page.getByText('Champ obligatoire')).toHaveCount(7);
    await expect(page.getByText('Le champ doit être coché')).toBeVisible();
    for (const [label, ...entries] of TYPED) {
      for (const [typed, error] of entries) {
        await page.getByLabel(label, { exact: true }).fill(typed);
        await page.keyboard.press('Enter');
        if (error) await expect(page.getByText(error)).toBeVisible();
      }
    }
    await expect(field(page, 'Prix d’achat')).toHaveValue('125 000,00');
    await page.evaluate(() => {
      const picked = [
        { name: ['Yao'], tel: ['05 05 05 05 05', '+225 07-09-09-09-09'] },
        { name: ['Adjoua'], tel: ['01 02 03 04 05'] },
      ];
      Object.defineProperty(navigator, 'contacts', { value: { select: async () => picked } });
    });
    await button(page, 'Contacts').click();
    await expect(page.getByRole('dialog').getByRole('listitem')).toHaveText([/Adjoua/, /Yao/]);
    await button(page, 'Yao').click();
    await button(page, '+225 07-09-09-09-09').click();
    await page.getByRole('combobox', { name: 'Ville' }).click();
    // As the phone's keyboard does.
    await page.setViewportSize({ width: 360, height: 420 });
    await expect(page.getByRole('option', { name: 'Abidjan' })).toBeInViewport();
    await page.setViewportSize({ width: 360, height: 800 });
    await page.getByRole('option', { name: 'Abidjan' }).click();
    // Reached from the field before, it is closed, and the phone's keyboard writes behind the chosen town.
    await page.getByRole('combobox', { name: 'Ville' }).focus();
    const keyboard = await phoneKeyboard(page);
    for (const typed of ['P', 'PE', 'PED']) await keyboard.compose(typed);
    await page.keyboard.press('Enter');
    await page.getByRole('combobox', { name: 'Date d’achat' }).click();
    await page.getByRole('combobox', { name: /année/ }).selectOption('2024');
    await page.getByRole('combobox', { name: /mois/ }).selectOption('mars');
    await button(page, /\b5 mars 2024/).click();
    await expect(page.getByRole('combobox', { name: 'Date d’achat' })).toHaveValue('05/03/2024');
    await page.getByRole('radio', { name: /^Neuf/ }).check();
    await page.getByRole('checkbox', { name: 'J’accepte les conditions' }).check();
    await page.getByRole('switch').click();
    await button(page, 'Continuer').click();
    await expect(page.getByText('Le champ ne doit pas être coché')).toBeVisible();
    await page.getByRole('switch').click();
    await button(page, 'Continuer').click();
  });

  await test.step('back and on again', async () => {
    await field(page, 'Code').waitFor();
    await pressBack(page);
    await button(page, 'Retour').click();
    await expect(field(page, 'Nom complet')).toHaveValue('Awa Koné');
    await button(page, 'Continuer').click();
    await field(page, 'Code').waitFor();
    expect((await received(app)).at(-1)?.form).toEqual({
      name: 'Awa Koné',
      email: 'awa@example.ci',
      contact: '0709090909',
      town: 'San-Pédro',
      password: 'Abcde1!',
      price: '125000',
      bought: '2024-03-05T00:00:00.000Z',
      state: 'new',
      broken: false,
      terms: true,
      action: 'continue',
    });
    await enterTextedCode(page, app);
  });

  await test.step('the photos', async () => {
    const json = { error: 'Expired', status: '403' };
    await page.route('**/upload/picture?*', (route) => route.fulfill({ status: 403, json }), { times: 1 });
    await expect(page.getByText('Placez votre pièce d’identité dans le cadre')).toBeVisible();
    await button(page, 'Prendre la photo').click();
    await button(page, 'Reprendre la photo').click();
    for (const ratio of [328 / 230, 289 / 380]) {
      await button(page, 'Prendre la photo').click();
      const photo = page.getByRole('img', { name: 'Votre photo' });
      await expect
        .poll(() => photo.evaluate((img: HTMLImageElement) => img.naturalWidth / img.naturalHeight))
        .toBeCloseTo(ratio, 1);
      await button(page, 'Continuer').click();
    }
  });

  await test.step('the web form', async () => {
    const form = page.frameLocator('iframe[src*="//web-form."]');
    // Not by Enter: that leads back, and takes this frame away, before the key comes up. The browser may then never answer.
    await form.getByRole('link', { name: 'Revenir en arrière' }).dispatchEvent('click');
    await button(page, 'Continuer').click();
    // By keys: the browser takes a moment to lead taps into another origin's frame that has just slid in.
    await form.getByLabel('Oui, avec une coque').press('Space');
    await form.getByRole('button', { name: 'Envoyer' }).press('Space');
  });

  await button(page, 'Scanner un code QR').click();
  await button(page, 'Touchez pour agrandir').click();
  await pressBack(page);
  await button(page, 'Terminer').click();
  await expect(heading(page, 'Brivon Assur')).toHaveCount(0);

  const forms = (await received(app)).slice(-4).map(({ form }) => form);
  expect(forms).toEqual([
    { cover: 'case' },
    { box: 'SN-4471' },
    { receipt: 'SN-4471' },
    { action: 'continue' },
  ]);
  const photos = (await app.sandbox('/sandbox/photos')).photos as { headers: object }[];
  expect(photos.map(({ headers }) => 'authorization' in headers)).toEqual([false, false, false]);
});

test('a refused camera can be allowed, and a refused photo stays, with the reason', async ({
  page,
  app,
  camera,
}) => {
  camera.show('card');
  await app.signIn();
  await page.addInitScript(() => {
    navigator.mediaDevices.getUserMedia = () => {
      Reflect.deleteProperty(navigator.mediaDevices, 'getUserMedia');
      return Promise.reject(new DOMException('Refused once', 'NotAllowedError'));
    };
  });
  const presigned_url = app.server.address.replace('localhost', 'photos.localhost');
  const scene = { type: 'take_picture', next: 'continue', mode: 2, presigned_url };
  await page.route(`**${stepOf('assur', 'root')}`, (route) => route.fulfill({ json: { uuid: '1', scene } }));
  await openByLink(page, app, { routeName: '/OpenServiceVuruzPage', body: { reference: 'assur' } });
  await button(page, fr.label_allow_access_to_camera).click();
  await button(page, 'Prendre la photo').click();
  await button(page, 'Continuer').click();
  await expect(page.getByRole('dialog', { name: 'L’envoi a échoué' })).toContainText('Expired');
  await button(page, 'Fermer').click();
  await expect(page.getByRole('img', { name: 'Votre photo' })).toBeVisible();
  expect((await received(app)).filter(({ form }) => form)).toEqual([]);
  await button(page, 'Quitter').click();
  await expect(button(page, 'Payer un marchand')).toBeVisible();
});

for (const browser of ['Chrome', 'an older Safari']) {
  test(`a web form answers its step by every kind of link in ${browser}`, async ({ page, app }) => {
    // Safari has had the Navigation API since version 26.2 only.
    if (browser !== 'Chrome') await page.addInitScript(() => Reflect.deleteProperty(window, 'navigation'));
    // As long as a signature or a photo.
    const said = 'a'.repeat(20_000);
    const next = `service://next?form=${said}`;
    const form = `<input name="form" value="${said}"><button>Go</button></form>`;
    const pages = [
      [`<a href="${next}">Go</a>`, 'document.links[0].click()'],
      [`<a href="${next}" target="_blank"><b>Go</b></a>`, 'document.querySelector("b").click()'],
      [`<a href="${next}" target="_top">Go</a>`, 'document.links[0].click()'],
      [`<form action="service://next" target="_top">${form}`, 'document.forms[0].requestSubmit()'],
      [`<form action="service://next" target="_blank">${form}`, 'document.forms[0].submit()'],
      [
        `<form>${form.replace('<button', '<button formaction="service://next" formtarget="_blank"')}`,
        'document.querySelector("button").click()',
      ],
      ['', `open("${next}")`],
      ['', `location.href = "${next}"`],
    ].map(([html, script]) => `${html}<script>${script}</script>`);
    await page.goto(app.server.address);
    const answered = await page.evaluate(
      ({ origin, pages }) =>
        Promise.all(
          pages.map((html) => {
            const frame = document.body.appendChild(document.createElement('iframe'));
            frame.src = origin;
            return new Promise((resolve) =>
              addEventListener('message', ({ source, data }) => {
                if (source !== frame.contentWindow) return;
                if (data.action === 'ready') frame.contentWindow?.postMessage({ html }, '*');
                else {
                  frame.remove();
                  resolve(data);
                }
              }),
            );
          }),
        ),
      { origin: app.server.address.replace('localhost', 'web-form.localhost'), pages },
    );
    expect(answered).toEqual(pages.map(() => ({ action: 'next', form: said })));
  });
}

test('a code of no service explains itself', async ({ page, app, camera }) => {
  camera.show('bmk://nothing');
  await app.signIn();
  await openScanner(page);
  await expect(heading(page, 'Ce code n’ouvre aucun service')).toBeVisible();
});

test('what fails says so, and leaves a way on', async ({ page, app }) => {
  const open = (body: object) => openByLink(page, app, { routeName: '/OpenServiceVuruzPage', body });
  await app.signIn();
  await open({ reference: {} });
  await expect(page.getByText(fr.label_error_load_service)).toBeVisible();

  await open({ reference: 'gone' });
  await button(page, 'Afficher plus').click();
  await expect(page.getByRole('dialog')).toContainText(/Code: 8\s+ServiceNotDefinedError/);

  await page.route(`**${stepOf('withdraw-deposit', 'root')}`, (route) => route.abort(), { times: 1 });
  await open({ reference: 'withdraw-deposit' });
  await button(page, 'Réessayer').click();
  await button(page, /^Déposer/).click();
  await page.getByRole('combobox').fill('plateau');
  await page.keyboard.press('Enter');
  await field(page, 'Montant').fill('5000');
  await app.fault({ path: stepOf('withdraw-deposit', 'next'), lost: true });
  await button(page, 'Continuer').click();
  await expect(page.getByRole('alert')).toContainText('Vérifiez votre connexion');
  await button(page, 'Retour').last().click();
  await expect(field(page, 'Montant')).toHaveValue('5 000');
  await button(page, 'Continuer').click();
  await confirmWithCode(page);
  await expect(page.getByText('Nouveau solde : 130 400 FCFA')).toBeVisible();
  // Nothing is open any more: the engine needn't be there for the way out.
  await app.fault({ path: stepOf('withdraw-deposit', 'next'), status: 502 });
  await button(page, 'Terminer').click();
  await expect(button(page, 'Payer un marchand')).toBeVisible();
});

test('whose session ends before their secret code arrives hears that nothing was paid', async ({
  page,
  app,
}) => {
  await reachCodeOfDeposit(page, app);
  await page.route(`**${stepOf('withdraw-deposit', 'next')}`, async (route) => {
    await app.sandbox('/sandbox/expire', { msisdn });
    await route.continue();
  });
  await enterSecretCode(page, '2580');
  const told = page.getByRole('dialog', { name: fr.title_operation_not_done });
  await expect(told).toContainText(fr.error_session_ended);
  await told.getByRole('button', { name: fr.label_ok }).click();
  await expect(heading(page, 'Bienvenue sur Tavik')).toBeVisible();
});
