import { expect, type Page } from '@playwright/test';

/** Puts a finger on the page, moves it down slowly and lifts it. */
export async function pullDown(page: Page, from: { x: number; y: number }, distance: number): Promise<void> {
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', pulled = 0) =>
    finger.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x: from.x, y: from.y + pulled }],
    });
  await touch('touchStart');
  for (let part = 1; part <= 10; part++) await touch('touchMove', (part / 10) * distance);
  await touch('touchEnd');
}

/** Until then, a closed page lies over the next one, and takes the finger. */
export const slidOut = (page: Page) => expect(page.locator('[data-layer="leaving"]')).toHaveCount(0);

/** The phone's Back button. The app writes the history a moment after a tap, and no finger is quicker than that. */
export async function pressBack(page: Page): Promise<void> {
  await page.evaluate(() => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve))));
  await page.goBack();
  await slidOut(page);
}

/** Before that, whoever leaves a payment's result is told of it once more. */
export const resultRead = (page: Page) =>
  page.waitForFunction(() => !Object.keys(localStorage).some((key) => key.startsWith('payment ')));

/** What has just changed is drawn. */
export const onScreen = (page: Page) =>
  page.evaluate(async () => {
    for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame);
  });

/** For right after something has closed: the app then winds its history back, which stops a reload. */
export const reload = (page: Page) =>
  expect(() => onScreen(page).then(() => page.reload())).toPass({ timeout: 30_000 });

/** Taps where the dialog has its first button, in the very frame in which it comes: nobody can have meant that. */
export const tapAsItComes = (page: Page, title: string) =>
  page.waitForFunction((title) => {
    const dialogs = [...document.querySelectorAll('[role=dialog]')];
    // French sets a blank of its own before "?".
    const dialog = dialogs.find(({ textContent }) => textContent?.replace(/\s/g, ' ').includes(title));
    const shown = dialog?.querySelector('button');
    if (!shown) return false;
    const { x, y } = shown.getBoundingClientRect();
    document.elementFromPoint(x + 9, y + 9)?.dispatchEvent(new MouseEvent('click', { bubbles: true }));
    return true;
  }, title);
