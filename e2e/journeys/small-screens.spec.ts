import type { Locator } from '@playwright/test';
import { expect, test } from '../support/camera';
import { button, heading } from '../support/finders';
import { enterSecretCode } from '../support/secret-code';
import merchantFlows from './money/merchant-payment';

const isCut = (text: Locator) => text.evaluate(({ scrollWidth, clientWidth }) => scrollWidth > clientWidth);

test('a total is whole in the largest text, and above the buttons of a low screen', async ({
  page,
  app,
  camera,
}) => {
  const setTextSize = (size: string) =>
    page.evaluate((to) => document.documentElement.style.setProperty('font-size', to), size);
  const total = page.getByText(/^2\s525\sFCFA$/).last();
  await page.setViewportSize({ width: 360, height: 640 });
  await app.signIn();
  await merchantFlows[0]?.reach({ page, app, camera });

  await setTextSize('200%');
  expect([await isCut(page.getByText('Total à payer')), await isCut(total)]).toEqual([false, false]);
  await setTextSize('');

  await button(page, 'Confirmer').click();
  await enterSecretCode(page, '2580');
  await heading(page, 'Paiement réussi').waitFor();
  await expect(total).toBeInViewport({ ratio: 1 });
});
