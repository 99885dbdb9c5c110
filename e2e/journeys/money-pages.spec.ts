import type { Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { type App, expect, test } from '../support/app';
import { button, heading } from '../support/finders';
import { hears, tabTo } from '../support/keyboard';
import { openByLink } from '../support/links';
import { walletMovements } from '../support/money';
import { enterSecretCode } from '../support/secret-code';

const BUY = '/gift-cards/buy';
const recap = {
  routeName: '/RecapSubscriptionPage',
  body: { screenName: 'TRANSACTION_RECAP', actionType: 'GIFT_CARD', amount: 10_000 },
};
const field = (page: Page) => page.getByRole('textbox', { name: fr.label_secret_code });

async function openCodePage(page: Page, app: App): Promise<void> {
  await app.signIn();
  await openByLink(page, app, recap);
  await button(page, 'Confirmer').click();
  await expect(field(page)).toBeFocused();
}

test('the code page sends nothing without a key, tells a wrong code, and pays with the right one', async ({
  page,
  app,
}) => {
  const sent: object[] = [];
  page.on('request', (request) => request.url().endsWith(BUY) && sent.push(request.postDataJSON()));
  const error = page.getByRole('dialog', { name: fr.title_operation_not_done });
  const stars = page.getByText('*', { exact: true });
  await openCodePage(page, app);
  await app.fault({ path: '/encode-wallet', status: 503 });
  await field(page).pressSequentially('2581');
  await error.getByRole('button', { name: fr.label_ok }).click();
  expect(sent).toEqual([]);

  await button(page, fr.label_confirm).last().click();
  await expect(error).toContainText(/code/i);
  await error.getByRole('button', { name: fr.label_ok }).click();
  // Sent once more, it would only cost another of the three tries.
  await expect(stars).toHaveCount(0);
  await button(page, fr.label_confirm).last().click();
  await field(page).press('Enter');

  await field(page).pressSequentially('258');
  expect(sent).toHaveLength(1);
  await field(page).press('0');
  await expect(heading(page, 'Carte cadeau achetée')).toBeVisible();
  await expect(page.locator('input[data-secret]')).toHaveCount(0);
  const body = {
    amount: 10_000,
    secret: expect.stringMatching(/^.{344}$/),
    encryptionKey: expect.any(String),
  };
  expect(sent).toEqual([body, body]);
  expect((await walletMovements(app)).filter((amount) => amount === -10_000)).toHaveLength(1);
  await button(page, 'Voir le code').click();
  await expect(button(page, /^Copier LIVRES-/)).toBeVisible();
});

test('the code page leads on from a code that will not do, as the keypad does', async ({ page, app }) => {
  await openCodePage(page, app);
  const refused = (code: string) => app.fault({ path: BUY, status: 400, answer: { code } });
  const ask = (name: string) => page.getByRole('dialog', { name });
  await refused('BR_200_200-PIN_INCORRECT_2');
  await field(page).fill('2581');
  await expect(ask(fr.label_invalid_secret_code)).toContainText(fr.label_last_attempt);
  await button(page, fr.label_btn_try_again).click();
  await refused('BR_200_200-PIN_EXPIRED');
  await field(page).fill('2580');
  await button(page, fr.label_change_my_secret_code).click();
  await expect(field(page)).toHaveCount(0);
  await expect(heading(page, fr.label_change_my_secret_code)).toBeVisible();
});

for (const [name, answer, told, next] of [
  ['leads nowhere', {}, fr.title_operation_done, 'Accueil'],
  [
    'names a page that takes no answer',
    { destinationModel: { routeName: recap.routeName } },
    fr.title_operation_done,
    'Accueil',
  ],
  ['only says no', { subscriptionStatus: 'BLOCKED' }, fr.title_operation_not_done, 'Récapitulatif'],
] as const) {
  test(`the code page closes and leaves the focus to the outcome when the answer ${name}`, async ({
    page,
    app,
  }) => {
    await openCodePage(page, app);
    await app.fault({ path: BUY, status: 200, answer });
    await field(page).fill('2580');
    const result = page.getByRole('dialog', { name: told });
    await expect(result).toBeVisible();
    await expect(page.locator('input[data-secret]')).toHaveCount(0);
    const ok = result.getByRole('button', { name: fr.label_ok });
    // Its buttons take nothing that was meant for the wait.
    await ok.click({ trial: true });
    await tabTo(page, ok);
    await page.keyboard.press('Enter');
    await expect(result).toHaveCount(0);
    await hears(page, next);
  });
}

test('the recap carries the held code, and one that can’t be drawn is an error with another try', async ({
  page,
  app,
}) => {
  await app.signIn();
  const pin_pad = { isWallet: 'true', accessWallet: true, mode: 'READ' };
  let isBroken = true;
  await page.route('**/api/screens/data', (route) => {
    const { actionType, em } = route.request().postDataJSON();
    if (!actionType) return route.continue();
    expect(em).toBeDefined();
    return isBroken ? route.fulfill({ json: { screenName: 'NO_SUCH_TEMPLATE' } }) : route.continue();
  });
  await openByLink(page, app, { ...recap, pin_pad });
  await enterSecretCode(page, '2580');
  const tryAgain = button(page, fr.label_btn_try_again);
  await tryAgain.waitFor();
  isBroken = false;
  await tryAgain.click();
  await expect(page.getByText('Vous offrez')).toBeVisible();
});
