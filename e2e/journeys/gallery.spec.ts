import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import AxeBuilder from '@axe-core/playwright';
import type { Locator, Page } from '@playwright/test';
import react from '@vitejs/plugin-react';
import { build, type PreviewServer, preview } from 'vite';
import { expect, test } from '../support/app';
import { pullDown } from '../support/finger';
import { KEYBOARDS, phoneKeyboard } from '../support/phone-keyboard';

let folder: string;
let server: PreviewServer;

// No build of the app holds the gallery, so it gets one of its own.
test.beforeAll(async () => {
  folder = mkdtempSync(join(tmpdir(), 'gallery-'));
  const common = { configFile: false, logLevel: 'error' } as const;
  await build({
    ...common,
    plugins: [react()],
    resolve: { tsconfigPaths: true },
    build: { outDir: folder, emptyOutDir: true, rolldownOptions: { input: 'gallery.html' } },
  });
  server = await preview({ ...common, build: { outDir: folder }, preview: { port: 0, strictPort: false } });
});

test.afterAll(async () => {
  await server.close();
  rmSync(folder, { recursive: true });
});

const address = (choice: string) => `${server.resolvedUrls?.local[0]}gallery.html?${choice}`;
const sample = (page: Page, title: string) => page.getByRole('article').filter({ hasText: title });

/** Samples that are wider than the screen. Touch areas may reach into the page's margins, of 16 on each side. */
const tooWide = (page: Page) =>
  page
    .locator('article')
    .evaluateAll((samples) =>
      samples
        .filter(({ scrollWidth, clientWidth }) => scrollWidth > clientWidth + 16)
        .map((sample) => sample.firstChild?.textContent),
    );

const looks = ['light', 'dark'].flatMap((theme) =>
  ['fr', 'ar'].map((language) => `theme=${theme}&language=${language}`),
);
for (const choice of looks) {
  test(`everybody can use every component: ${choice}`, async ({ page }) => {
    await page.goto(address(choice));
    await expect(page.getByRole('heading', { name: 'Gallery' })).toBeVisible();
    // One row of the 200 stands among the others too.
    const { violations } = await new AxeBuilder({ page }).exclude('[data-testid="long-list"]').analyze();
    expect(violations).toEqual([]);
  });
}

test('every component fits a small phone, even with the largest text', async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto(address('language=fr&text=200'));
  await expect(page.getByRole('heading', { name: 'Gallery' })).toBeVisible();
  expect(await tooWide(page)).toEqual([]);
});

test('no field on the narrowest iPhone has letters so small that Safari zooms into it', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 640 });
  await page.goto(address('language=fr'));
  const fields = page.locator('article').locator('input:read-write, textarea, select');
  await fields.first().waitFor();
  // Styles that only an iPhone reads.
  await page.evaluate(() => {
    const forIphones = [...document.styleSheets]
      .flatMap(({ cssRules }) => [...cssRules])
      .filter((rule) => rule instanceof CSSSupportsRule && rule.conditionText.includes('touch-callout'))
      .flatMap((rule) => [...(rule as CSSSupportsRule).cssRules]);
    const style = document.createElement('style');
    style.append(...forIphones.map(({ cssText }) => cssText));
    document.head.append(style);
  });
  const sizes = await fields.evaluateAll((all) =>
    all.map((field) => Number.parseFloat(getComputedStyle(field).fontSize)),
  );
  expect(Math.min(...sizes)).toBe(16);
  expect(await tooWide(page)).toEqual([]);
});

test('the main bar keeps its buttons where the phone enlarges text by zooming', async ({ page }) => {
  await page.setViewportSize({ width: 180, height: 320 });
  await page.goto(address('family=page-frame&language=fr'));
  // As wide as the screen, as in the app.
  await page.addStyleTag({ content: '.gallery-samples { padding: 0 }' });
  const last = page.getByRole('button', { name: 'Mon profil' });
  const { x = 0, width = 0 } = (await last.boundingBox()) ?? {};
  expect(x + width).toBeLessThanOrEqual(180);
});

test('a message takes the place of the one before it', async ({ page }) => {
  await page.goto(address('family=messages&language=fr'));
  await page.getByRole('button', { name: 'An error', exact: true }).click();
  await page.getByRole('button', { name: 'A success' }).click();
  await expect(page.getByRole('alert')).toHaveText(['Transfert effectué']);
});

test('a server’s HTML runs nothing, covers nothing and links only to pages, numbers and mail', async ({
  page,
}) => {
  await page.goto(address('family=content&language=fr'));
  const hostile = sample(page, 'Hostile HTML');
  await expect(hostile.getByRole('link')).toHaveText(['Un courriel']);
  await expect(hostile.locator('[href]')).toHaveCount(1);
  await expect(hostile.locator('[onerror], form, input')).toHaveCount(0);
  const [cover, room] = await Promise.all([hostile.getByText('↘').boundingBox(), hostile.boundingBox()]);
  expect(cover?.height).toBeLessThan(room?.height ?? 0);
});

test('"Read more" comes and goes with the length of the text', async ({ page }) => {
  await page.goto(address('family=content&language=en'));
  const offers = page.getByRole('button', { name: 'Read more' });
  for (const count of [1, 2, 1]) {
    await expect(offers).toHaveCount(count);
    await page.getByRole('button', { name: 'Changer le texte' }).click();
  }
});

test('the switch goes where it is dragged, and a tap turns it', async ({ page }) => {
  await page.goto(address('family=switch&language=fr'));
  const control = page.getByRole('switch', { name: 'Notifications' });
  for (const [distance, checked] of [
    [9, true],
    [-9, true],
    [-25, false],
    [10, true],
    [3, false],
  ] as const) {
    const { x = 0, y = 0 } = (await control.boundingBox()) ?? {};
    await page.mouse.move(x + 30, y + 24);
    await page.mouse.down();
    await page.mouse.move(x + 30 + distance, y + 24, { steps: 3 });
    await page.mouse.up();
    await expect(control, `after ${distance} px`).toBeChecked({ checked });
    await expect(control).toHaveAttribute('aria-checked', String(checked));
  }
});

test('the month that a field holds is the one marked', async ({ page }) => {
  await page.goto(address('family=dates&language=fr'));
  const field = page.getByRole('combobox', { name: 'Mois' });
  await field.click();
  await page.getByRole('button', { name: '07' }).click();
  await expect(field).toHaveValue('07');
  await expect(field).toBeFocused();
  await field.click();
  await expect(page.getByRole('button', { pressed: true })).toHaveText(['07']);
});

test('the sheet that a field opens can be pulled shut', async ({ page }) => {
  await page.goto(address('family=dates&language=fr'));
  await page.getByRole('combobox', { name: 'Mois' }).click();
  const sheet = page.getByRole('dialog');
  // Once it has slid in.
  await sheet.click({ trial: true });
  const { y = 0 } = (await sheet.boundingBox()) ?? {};
  for (const [distance, open] of [
    [20, 1],
    [400, 0],
  ] as const) {
    await pullDown(page, { x: 60, y: y + 20 }, distance);
    await expect(sheet).toHaveCount(open);
  }
});

test('a number is judged by what was typed last', async ({ page }) => {
  await page.goto(address('family=phone-numbers&language=fr'));
  const number = sample(page, 'Not a mobile number');
  await expect(number.getByRole('alert')).toHaveText('Vérifiez ce numéro');
  await number.getByRole('textbox').fill('');
  await expect(number.getByRole('alert')).toHaveText(/obligatoire/);
  await number.getByRole('textbox').fill('0708091011');
  await expect(number.getByRole('textbox')).toHaveValue('07 08 09 10 11');
  await expect(number.getByRole('alert')).toHaveCount(0);
});

test('a key deletes the digit beside it, also across a sign, and Arabic digits count', async ({ page }) => {
  const type = async (field: Locator, keys: string[], value: string) => {
    await field.focus();
    for (const key of keys) await page.keyboard.press(key);
    await expect(field).toHaveValue(value);
  };
  await page.goto(address('family=inputs&language=ar'));
  const amount = page.getByRole('textbox', { name: 'Montant du transfert' });
  await expect(amount).toHaveValue('12 500');
  await type(amount, ['End', 'ArrowLeft', 'ArrowLeft', 'ArrowLeft', 'Backspace'], '1 500');
  await type(amount, ['Home', 'ArrowRight', 'Delete'], '100');
  for (const same of ['٢٥٠٠٫٥', '2500.5']) {
    await amount.fill(same);
    await expect(amount).toHaveValue('2 500.5');
  }
  const code = page.getByRole('textbox', { name: 'Code', exact: true });
  await code.fill('٢٥٨٠');
  await expect(code).toHaveValue('2580');

  await page.goto(address('family=phone-numbers&language=fr'));
  const number = sample(page, 'Not a mobile number').getByRole('textbox');
  await number.fill('۰۷۰۸۰۹');
  await type(number, ['End', 'ArrowLeft', 'ArrowLeft', 'Backspace'], '07 00 9');
});

/** An empty field whose numbering plans come when the answer is called. */
async function numberWithoutPlan(page: Page) {
  let come = () => {};
  const plan = new Promise<void>((resolve) => {
    come = resolve;
  });
  await page.route(/countries-/, (route) => plan.then(() => route.continue()));
  await page.goto(address('family=phone-numbers&language=fr'));
  const number = sample(page, 'Not a mobile number').getByRole('textbox');
  await number.fill('');
  return { number, come };
}

test('a number that is typed before its numbering plan has come is grouped by it', async ({ page }) => {
  const { number, come } = await numberWithoutPlan(page);
  await number.fill('070809');
  for (const key of ['End', 'ArrowLeft', 'ArrowLeft']) await page.keyboard.press(key);
  await expect(number).toHaveValue('070809');
  come();
  await expect(number).toHaveValue('07 08 09');
  await page.keyboard.press('1');
  await expect(number).toHaveValue('07 08 10 9');
});

test('a number that a phone’s keyboard goes on writing is grouped once it is finished', async ({ page }) => {
  const { number, come } = await numberWithoutPlan(page);
  const keyboard = await phoneKeyboard(page);
  await keyboard.compose('0708');
  come();
  await expect(page.getByRole('button', { name: /CI \+225/ }).first()).toBeEnabled();
  await keyboard.compose('070809');
  await expect(number).toHaveValue('070809');
  await keyboard.finish('070809');
  await expect(number).toHaveValue('07 08 09');
  // Its last part is opened again.
  await keyboard.compose('1', [6, 8]);
  await keyboard.compose('10');
  await number.blur();
  await expect(number).toHaveValue('07 08 10');
});

for (const [name, write] of Object.entries(KEYBOARDS)) {
  test(`a phone’s keyboard that ${name} begins a new code behind a whole one`, async ({ page }) => {
    await page.goto(address('family=inputs&language=fr'));
    const code = page.getByRole('textbox', { name: 'Code', exact: true });
    await code.focus();
    await write(await phoneKeyboard(page), '80137');
    await code.blur();
    await expect(code).toHaveValue('137');
  });
}

test('a tap on a code leads behind its digits, while a phone’s keyboard still writes them too', async ({
  page,
}) => {
  await page.goto(address('family=inputs&language=fr'));
  const code = page.getByRole('textbox', { name: 'Code', exact: true });
  await code.fill('');
  await (await phoneKeyboard(page)).compose('12');
  await code.tap({ position: { x: 12, y: 20 } });
  await page.keyboard.type('34');
  await expect(code).toHaveValue('1234');
});

test('suggestions come while a phone’s keyboard still writes its word, and one takes its place', async ({
  page,
}) => {
  await page.goto(address('family=inputs&language=fr'));
  const country = page.getByRole('combobox', { name: 'Pays', exact: true });
  await country.focus();
  await (await phoneKeyboard(page)).compose('mar');
  await page.getByRole('option', { name: 'Maroc' }).click();
  await country.blur();
  await expect(country).toHaveValue('Maroc');
});

test('a picture that can’t be read leaves its stand-in', async ({ page }) => {
  await page.goto(address('family=pictures&language=fr'));
  const standIns = sample(page, 'Thumbnails of pictures').locator('img[src*="missedimg"]');
  await expect(standIns).toHaveCount(8);
  await expect(standIns.filter({ visible: true })).toHaveCount(4);
});

test('a pasted text is cut to the length that its field takes', async ({ page }) => {
  await page.goto(address('family=inputs&language=fr'));
  const message = page.getByRole('textbox', { name: 'Votre message' });
  await message.focus();
  await page.keyboard.insertText('a'.repeat(310));
  await expect(message).toHaveValue('a'.repeat(300));
});

test('what a code has no room for begins a new one', async ({ page }) => {
  await page.goto(address('family=inputs&language=fr'));
  const code = page.getByRole('textbox', { name: 'Code', exact: true });
  await expect(code).toHaveValue('25');
  // In the middle, where a tap on the second box puts the caret.
  await code.click();
  for (const [pasted, value] of [
    ['1375', '1375'],
    ['2', '2'],
    ['Code : 2580', '2580'],
  ] as const) {
    await page.keyboard.insertText(pasted);
    await expect(code).toHaveValue(value);
  }
  await page.keyboard.press('Backspace');
  await expect(code).toHaveValue('258');
  await page.keyboard.press('ControlOrMeta+a');
  await page.keyboard.press('Delete');
  await expect(code).toHaveValue('');
});

test('an icon that can’t be had keeps its room', async ({ page }) => {
  await page.goto(address('family=pictures&language=fr'));
  const icon = page
    .locator('article img[src$=".svg"]:not([src*="missedimg"])')
    .filter({ visible: true })
    .first();
  const { width, height } = (await icon.boundingBox()) ?? {};
  const parent = await icon.evaluateHandle(({ parentElement }) => parentElement);
  await icon.dispatchEvent('error');
  const standIn = await parent.asElement()?.waitForSelector(':scope > span[class*="missing"]');
  expect(await standIn?.boundingBox()).toMatchObject({ width, height });
});
