import AxeBuilder from '@axe-core/playwright';
import type { Page } from '@playwright/test';
import { type App, expect, test } from './app';
import { enterSecretCode, openByLink } from './secret-code';

const CHANGE = 'Changer mon code secret';

const behindCode = (page: Page, app: App) =>
  openByLink(page, app, {
    routeName: '/ChangeMySecretCodePagePath',
    pin_pad: { isWallet: true, accessWallet: true, mode: 'WRITE' },
  });

const keypad = (page: Page) => page.getByRole('heading', { name: 'Saisissez votre code secret' });

test.beforeEach(({ app }) => app.signIn());

test('the keypad tells nothing of its keys, takes the code and blocks after three wrong ones', async ({
  page,
  app,
}) => {
  await behindCode(page, app);
  await expect(keypad(page)).toBeVisible();
  const keys = page.getByRole('button', { name: 'Chiffre masqué' });
  await expect(keys).toHaveCount(10);
  await keys.first().click();
  const markup = await keys.evaluateAll((elements) => elements.map(({ outerHTML }) => outerHTML));
  expect(new Set(markup).size).toBe(1);
  expect((await new AxeBuilder({ page }).analyze()).violations).toEqual([]);
  await page.getByRole('button', { name: 'Supprimer' }).click();

  await enterSecretCode(page, '2580');
  await expect(page.getByRole('heading', { name: CHANGE })).toBeVisible();

  await behindCode(page, app);
  await enterSecretCode(page, '1111');
  await expect(page.getByRole('alert')).toHaveText(/Votre code secret est erroné/);
  await enterSecretCode(page, '1111');
  await page.getByRole('dialog').getByRole('button', { name: 'Réessayer' }).click();
  await enterSecretCode(page, '1111');
  await expect(page.getByRole('dialog', { name: 'Compte bloqué' })).toBeVisible();
});

test('a changed code is the only one from then on, for fingers too', async ({ page, app, context }) => {
  const device = await context.newCDPSession(page);
  await device.send('WebAuthn.enable');
  await device.send('WebAuthn.addVirtualAuthenticator', {
    options: {
      protocol: 'ctap2',
      ctap2Version: 'ctap2_1',
      transport: 'internal',
      hasResidentKey: true,
      hasUserVerification: true,
      isUserVerified: true,
      hasPrf: true,
    },
  });
  await openByLink(page, app, { routeName: '/AuthBiometricsPagePagePath' });
  const biometrics = page.getByRole('switch', { name: 'Activer Touch ID' });
  await biometrics.click();
  await enterSecretCode(page, '2580');
  await expect(biometrics).toBeChecked();

  // The finger stands for the code.
  await behindCode(page, app);
  await expect(page.getByRole('heading', { name: CHANGE })).toBeVisible();

  await page.getByRole('button', { name: CHANGE }).click();
  await enterSecretCode(page, '2580');
  await expect(page.getByRole('heading', { name: 'Saisissez votre nouveau code secret' })).toBeVisible();
  await enterSecretCode(page, '9036');
  await expect(page.getByRole('heading', { name: 'Confirmez votre nouveau code secret' })).toBeVisible();
  await enterSecretCode(page, '9036');
  await expect(page.getByRole('heading', { name: 'Changement confirmé' })).toBeVisible();

  await behindCode(page, app);
  await expect(keypad(page)).toBeVisible();
  await enterSecretCode(page, '2580');
  await expect(page.getByRole('alert')).toHaveText(/Votre code secret est erroné/);
  await enterSecretCode(page, '9036');
  await expect(page.getByRole('heading', { name: CHANGE })).toBeVisible();
});
