/*
 * Tests how pages and dialogs stack: Back takes away only the topmost one, and the focus returns
 * to the button that opened it. Pages are counted by their `data-layer` elements, so a page opened
 * twice, or one that fails to go, shows up in the number.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, test } from '../support/app';
import { pressBack } from '../support/finger';
import { enterSecretCode } from '../support/secret-code';

/** Back closes what the button has opened, and the customer is where they were. */
async function opensAndCloses(page: Page, opener: Locator): Promise<void> {
  const layer = page.getByRole('dialog');
  await opener.click();
  await expect(layer).toBeVisible();
  // The focus has to be inside the dialog while it is open; only then does its return to the
  // opener mean anything.
  await expect(layer.and(page.locator(':focus-within'))).toBeVisible();
  await pressBack(page);
  await expect(layer).toHaveCount(0);
  await expect(opener).toBeFocused();
}

test('Back closes choices, sheets and questions and gives the focus back', async ({ page, app }) => {
  await page.goto('/');
  const start = page.getByRole('button', { name: 'Commencer' });
  await start.click();
  await opensAndCloses(page, page.getByRole('button', { name: '+225' }));

  // Keys have been pressed, but this button was tapped: it isn't ringed as for the keyboard.
  await page.getByLabel('Numéro de téléphone').pressSequentially('07');
  // Leaves the page that `start` opened, which must hand the focus back to that button.
  await pressBack(page);
  await expect(start).toBeFocused();
  await expect(start).toHaveCSS('outline-style', 'none');

  await app.signIn();
  await page.getByRole('navigation').getByText('Brivon Money').click();
  await enterSecretCode(page, '2580');
  await opensAndCloses(page, page.getByRole('button', { name: 'Compte principal', exact: true }));

  await page.getByRole('button', { name: 'Mon profil' }).click();
  const signOut = page.getByRole('button', { name: 'Se déconnecter' });
  await opensAndCloses(page, signOut);
  // So does Safari 17 for a web page in a frame.
  await page.evaluate(() => history.pushState(null, ''));
  await opensAndCloses(page, signOut);
});

test('a second tap in the same frame opens and closes no second page', async ({ page, app }) => {
  /** Taps whatever lies at the button's place, before and after the page has answered. */
  const tapTwice = (name: string) =>
    page.getByRole('button', { name, exact: true }).evaluate(async (button) => {
      // The place is measured once, and each tap goes to whatever button lies there by then, as a
      // finger's would.
      const { x, y } = button.getBoundingClientRect();
      for (const _ of [1, 2]) {
        document
          .elementFromPoint(x + 20, y + 20)
          ?.closest('button')
          ?.click();
        // Lets pending promise callbacks run, but gives the browser no chance to draw a frame
        // between the taps.
        await Promise.resolve();
      }
    });
  const pages = page.locator('[data-layer]');
  await app.signIn();
  await expect(pages).toHaveCount(1);
  // A trial click waits until the button is in place and can be hit, without pressing it.
  await page.getByRole('button', { name: 'Mon profil' }).click({ trial: true });
  await tapTwice('Mon profil');
  await page.getByRole('button', { name: 'Paramètres' }).click();
  // Home, profile and settings make three; a page opened twice would make four.
  await expect(pages).toHaveCount(3);

  await page.getByRole('heading', { name: 'Paramètres' }).click();
  await tapTwice('Retour');
  await page.getByRole('button', { name: 'Se déconnecter' }).click({ trial: true });
  // Two taps on 'Retour' may close the settings only, which leaves two of the three.
  await expect(pages).toHaveCount(2);
});

test('a closed page goes also where a picture in one of its hidden tabs was still fading in', async ({
  page,
  app,
}) => {
  await app.signIn();
  await page.getByRole('button', { name: 'Mon profil' }).click();
  await page.getByRole('button', { name: 'Se déconnecter' }).click({ trial: true });
  await page
    .locator('[data-layer]')
    .last()
    .evaluate((layer) => {
      const tab = layer.appendChild(document.createElement('div'));
      const picture = tab.appendChild(document.createElement('img'));
      // Reading the style makes the browser settle the starting opacity, so the change below runs
      // as a transition. The second reading starts it before the tab is hidden.
      void getComputedStyle(picture).opacity;
      picture.style.cssText = 'opacity: 0; transition: opacity 60s';
      void getComputedStyle(picture).opacity;
      // Hidden content is no longer rendered, so closing the page must not depend on this fade of
      // 60 seconds coming to its end.
      tab.style.contentVisibility = 'hidden';
    });
  await pressBack(page);
});
