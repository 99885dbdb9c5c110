import type { Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { expect, type Sticker, test } from '../support/camera';
import { button } from '../support/finders';
import { pressBack } from '../support/finger';
import { openScanner } from '../support/wallet';

const codeField = (page: Page) => page.getByLabel(fr.label_merchant_code_number);

/** Another merchant's, at the edge of the page, which shows less than the camera sees. */
const BESIDE = { text: '20154', at: [-0.36, 0], height: 0.32 } satisfies Sticker;

test('of two stickers on a counter, the one in the frame is paid', async ({ page, app, camera }) => {
  camera.show(BESIDE, { text: '123456', at: [0.1, 0.1], height: 0.32 });
  await app.signIn();
  await button(page, 'Payer un marchand').click();
  await expect(codeField(page)).toHaveValue('123456');
});

test('neither goods, nor a sticker beside the frame, nor half a one in it, are taken for the merchant', async ({
  page,
  app,
  camera,
}) => {
  const goods: Sticker = { text: '6111245591063', isProduct: true, at: [0.1, -0.1], height: 0.4 };
  const halfAway: Sticker = { text: '330021', at: [0, 0.5], height: 0.5 };
  const counter = [goods, BESIDE, halfAway];
  camera.play([...Array(5).fill(counter), [{ text: '123456' }]]);
  await app.signIn();
  await button(page, 'Payer un marchand').click();
  await expect(codeField(page)).toHaveValue('123456');
});

test('after Back, a code that is still there counts only once it has left the picture, or after a tap', async ({
  page,
  app,
  camera,
}) => {
  camera.show('dazivezododidivera://ci/merchantPayment?agentCode=AB123');
  await app.signIn();
  await openScanner(page);
  const sheet = page.getByRole('dialog');
  await expect(sheet).toBeVisible();
  await pressBack(page);
  await expect(button(page, fr.label_scan_again)).toBeVisible();
  // Longer than after any code.
  await page.waitForTimeout(4000);
  await expect(sheet).toBeHidden();
  await button(page, fr.label_scan_again).click();
  await expect(sheet).toBeVisible();
});

test('who has scanned the wrong sticker taps, and gets the one that the camera sees by then', async ({
  page,
  app,
  camera,
}) => {
  camera.show('20154');
  await app.signIn();
  await button(page, 'Payer un marchand').click();
  await expect(codeField(page)).toHaveValue('20154');
  camera.show('123456');
  // The film has a picture for each second.
  await page.waitForTimeout(2500);
  await button(page, fr.label_scan_again).click();
  await expect(codeField(page)).toHaveValue('123456');
});

test('after a message about an old code, the new one is read without a tap', async ({
  page,
  app,
  camera,
}) => {
  camera.show('BM1234567890123|2020-01-02T10:00:00Z');
  await app.signIn();
  await openScanner(page);
  await expect(page.getByText(fr.error_code_no_longer_valid)).toBeVisible();
  camera.show('dazivezododidivera://ci/merchantPayment?agentCode=123456&amount=2500');
  await expect(page.getByLabel(fr.label_amount_to_send)).toHaveValue('2 500');
});

test('what reads the codes is loaded again when it got lost on the way', async ({ page, app, camera }) => {
  camera.show('123456');
  await app.signIn();
  const lost = new Set<string>();
  await page.context().route(/zxing|ponyfill/, (route) => {
    const file = route.request().url();
    if (lost.has(file)) return route.continue();
    lost.add(file);
    return route.abort();
  });
  await button(page, 'Payer un marchand').click();
  await expect(page.getByText(fr.noInternetException)).toBeVisible();
  await expect(codeField(page)).toHaveValue('123456');
});
