/*
 * Checks the keypad for the secret code and what lies behind it, reached by a link or through the
 * account. Each test starts signed in; a code is typed, and a heading, an alert or a dialog tells
 * the outcome. Some tests hold a request, lose an answer or press Back to catch the moment between
 * two pages. The last two put a virtual passkey device into the browser, which has to be there
 * before biometrics are switched on.
 */
import type { Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { expectAccessible } from '../support/accessible';
import { type App, expect, test } from '../support/app';
import { button, heading, tab } from '../support/finders';
import { pressBack } from '../support/finger';
import { openByLink } from '../support/links';
import { enterSecretCode } from '../support/secret-code';
import { askForCode, sentCode } from '../support/sign-in';
import { holdBack } from '../support/slow';

const CHANGE = 'Changer mon code secret';

/**
 * The link carries the keypad's settings along with the route, so the keypad comes first and the
 * heading of the target shows once the code is accepted.
 */
const openBehindCode = (page: Page, app: App) =>
  openByLink(page, app, {
    routeName: '/ChangeMySecretCodePagePath',
    pin_pad: { isWallet: true, accessWallet: true, mode: 'WRITE' },
  });

/**
 * Clicks through the profile to the wallet's entries and on to the action. It returns once the
 * heading of the list is gone: the next page may have a button of the same name, as with CHANGE,
 * and a click could still hit the old one.
 */
async function openFromAccount(page: Page, action: string): Promise<void> {
  for (const name of ['Mon profil', fr.label_item_my_brivon_money, action]) await button(page, name).click();
  await expect(heading(page, fr.label_item_my_brivon_money)).toHaveCount(0);
}

test.beforeEach(({ app }) => app.signIn());

test('the keypad tells nothing of its keys, and lets the right code through', async ({ page, app }) => {
  await openBehindCode(page, app);
  const keys = page.getByRole('button', { name: 'Chiffre masqué' });
  await expect(keys).toHaveCount(10);
  // One key is pressed before the markup is compared, so a trace left on the pressed key would
  // show as well.
  await keys.first().click();
  const markup = await keys.evaluateAll((elements) => elements.map(({ outerHTML }) => outerHTML));
  // Ten keys give a set of one only if their markup is the same to the last character.
  expect(new Set(markup).size).toBe(1);
  await expectAccessible(page);
  // Takes back the digit pressed above; otherwise the four that follow would start at the second
  // place.
  await page.getByRole('button', { name: 'Effacer' }).click();

  await enterSecretCode(page, '2580');
  await expect(heading(page, CHANGE)).toBeVisible();
});

test('the finger of the last digit taps nothing on the page that comes under it', async ({
  page,
  app,
  context,
}) => {
  await openBehindCode(page, app);
  await enterSecretCode(page, '258');
  const { x = 0, y = 0 } = (await page.getByRole('button', { name: '0', exact: true }).boundingBox()) ?? {};
  // The handle points to the array inside the page, so reading it later gives the clicks up to
  // then. Listening in the capture phase also catches clicks whose propagation a handler further
  // down stops.
  const clicks = await page.evaluateHandle(() => {
    const seen: string[] = [];
    addEventListener('click', ({ target }) => seen.push((target as Element).tagName), true);
    return seen;
  });
  // A tap by Playwright presses and lifts at once. Raw touch events let the finger stay down on
  // the last digit while the page beneath it changes.
  const screen = await context.newCDPSession(page);
  await screen.send('Input.dispatchTouchEvent', {
    type: 'touchStart',
    touchPoints: [{ x: x + 20, y: y + 20 }],
  });
  await heading(page, CHANGE).waitFor();
  await screen.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  // This tap proves that the listener works. A click from the lifted finger would stand before it
  // in the list, which then couldn't equal a single H1.
  await heading(page, CHANGE).tap();
  await expect.poll(() => clicks.jsonValue()).toEqual(['H1']);
});

test('who goes back before the code is accepted has confirmed nothing', async ({ page, app }) => {
  await openBehindCode(page, app);
  // Back is pressed while the request is held, so the answer reaches an app that has already left
  // the keypad.
  await page.route('**/api/secret-code/verify', async (route) => {
    await pressBack(page);
    await route.continue();
  });
  const answered = page.waitForResponse('**/api/secret-code/verify');
  await enterSecretCode(page, '2580');
  await answered;
  await page.getByRole('button', { name: 'Mon profil' }).click();
  await expect(heading(page, 'Mon profil')).toBeVisible();
  await expect(page.getByText(CHANGE)).toHaveCount(0);
});

test('who goes back before the keypad has loaded is home', async ({ page }) => {
  // The keypad's script is held until the end, so Back is pressed while there is still nothing to
  // show.
  const letGo = await holdBack(page, '/build/pin-pad-route*');
  const asked = page.waitForRequest('**/build/pin-pad-route*');
  await tab(page, 'Brivon Money').click();
  await asked;
  await pressBack(page);
  await expect(tab(page, 'Accueil')).toHaveAttribute('aria-current', 'page');
  await letGo();
});

test('three wrong codes block the wallet, one without an answer among them', async ({ page, app }) => {
  await openBehindCode(page, app);
  await page.getByRole('button', { name: 'Chiffre masqué' }).first().waitFor();
  await app.fault({ path: '/secret-code/verify', lost: true });
  // The code is typed four times, but three count. This attempt counts although its answer is
  // lost; the next meets an expired keypad and doesn't; the third and fourth make it three.
  await enterSecretCode(page, '1111');
  await expect(page.getByRole('alert')).toHaveText(fr.noInternetException);
  await enterSecretCode(page, '1111');
  await expect(page.getByRole('alert')).toHaveText(/Le clavier a expiré/);
  await enterSecretCode(page, '1111');
  await page.getByRole('dialog').getByRole('button', { name: 'Réessayer' }).click();
  await enterSecretCode(page, '1111');
  await expect(page.getByRole('dialog', { name: 'Compte bloqué' })).toBeVisible();
});

test('a changed code is the only one from then on', async ({ page, app }) => {
  // Starting from another tab means that the greeting at the end can't just be the page the
  // journey began on.
  await tab(page, 'Marketplace').click();
  await openFromAccount(page, CHANGE);
  await page.getByRole('button', { name: CHANGE }).click();
  await enterSecretCode(page, '2580');
  await expect(heading(page, 'Saisissez votre nouveau code secret')).toBeVisible();
  await enterSecretCode(page, '9036');
  await expect(heading(page, 'Confirmez votre nouveau code secret')).toBeVisible();
  await enterSecretCode(page, '9036');
  await expect(heading(page, 'Changement confirmé')).toBeVisible();
  await button(page, fr.label_back_to_home).click();
  await expect(heading(page, 'Bonjour Awa Koné')).toBeVisible();

  await openBehindCode(page, app);
  // The old code has to fail now, and the new one is then accepted on the same keypad.
  await enterSecretCode(page, '2580');
  await expect(page.getByRole('alert')).toHaveText(/Votre code secret est erroné/);
  await enterSecretCode(page, '9036');
  await expect(heading(page, CHANGE)).toBeVisible();
});

/**
 * Adds a built-in authenticator over the DevTools protocol that confirms its user without a
 * prompt. With hasPrf a passkey can derive a secret to seal the code with; without it the passkey
 * can be made, but nothing can be sealed.
 */
async function addFinger(page: Page, hasPrf: boolean): Promise<void> {
  const device = await page.context().newCDPSession(page);
  await device.send('WebAuthn.enable');
  await device.send('WebAuthn.addVirtualAuthenticator', {
    options: {
      protocol: 'ctap2',
      ctap2Version: 'ctap2_1',
      transport: 'internal',
      hasResidentKey: true,
      hasUserVerification: true,
      isUserVerified: true,
      hasPrf,
    },
  });
}

test('the owner’s finger stands for no code where its passkey can’t seal one', async ({ page }) => {
  await addFinger(page, false);
  await openFromAccount(page, 'Empreinte digitale');
  const biometrics = page.getByRole('switch', { name: 'Activer l’empreinte digitale' });
  await biometrics.click();
  await enterSecretCode(page, '2580');
  await expect(page.getByText(fr.error_biometrics_without_key)).toBeVisible();
  // The right code was given, yet the switch has to fall back to off, as there is nothing to stand
  // for the code later.
  await expect(biometrics).not.toBeChecked();
});

test('the owner’s finger stands for the code', async ({ page, app }) => {
  await addFinger(page, true);
  await openFromAccount(page, 'Empreinte digitale');
  const biometrics = page.getByRole('switch', { name: 'Activer l’empreinte digitale' });
  await biometrics.click();
  await enterSecretCode(page, '2580');
  await expect(biometrics).toBeChecked();

  // No code is typed from here on: the heading behind the keypad can show only if the finger took
  // its place.
  await openBehindCode(page, app);
  await expect(heading(page, CHANGE)).toBeVisible();

  // Ends the session and signs in afresh, to show that the sealed code outlives the session it was
  // made in.
  await app.sandbox('/sandbox/expire', { msisdn: '2250707070707' });
  await page.goto('/');
  await askForCode(page);
  await page.getByLabel('Saisissez le code').fill(await sentCode(app));
  await page.getByRole('navigation').waitFor();
  await openBehindCode(page, app);
  await expect(heading(page, CHANGE)).toBeVisible();
});
