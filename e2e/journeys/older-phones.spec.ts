import type { Locator } from '@playwright/test';
import { expect, test } from '../support/app';
import { launchOptions } from '../support/chromium';
import { button, heading, tab } from '../support/finders';
import { reload } from '../support/finger';
import { installed } from '../support/installed';
import { olderChrome } from '../support/older-chrome';
import { confirmWithCode } from '../support/secret-code';
import { enterAmount, enterMerchant } from '../support/wallet';

test.skip(!olderChrome, 'Chrome 119 isn’t installed.');
test.use({ browserName: 'chromium', launchOptions: { ...launchOptions(), executablePath: olderChrome } });

test('Android 7’s last browser opens the app again, shows its pictures and pays', async ({ page, app }) => {
  await app.signIn();
  await installed(page);
  // The browser keeps a style sheet at the first start from the store, and takes it up again at the second.
  for (const _ of [1, 2]) await reload(page);
  await tab(page, 'Marketplace').click();
  const card = button(page, /Nuit de l’afro-jazz/);
  const width = (element: Locator) => element.evaluate(({ clientWidth }) => clientWidth);
  await expect.poll(() => width(card.locator('img').last())).toBe(await width(card));
  await tab(page, 'Accueil').click();
  await enterMerchant(page);
  await enterAmount(page);
  await confirmWithCode(page);
  await expect(heading(page, 'Paiement réussi')).toBeVisible();
});
