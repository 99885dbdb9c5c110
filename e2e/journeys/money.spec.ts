import { readdirSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { expect, test } from '../support/camera';
import { button, heading } from '../support/finders';
import { reload } from '../support/finger';
import { type MoneyFlow, onKeypad, type Tap, walletMovements } from '../support/money';

const tap: Tap = async (target) => {
  await target.click({ trial: true });
  await target.evaluate((element: HTMLElement) => {
    for (let taps = 0; taps < 5; taps++) element.click();
  });
};

const unknownDialog = (page: Page) => page.getByRole('dialog', { name: fr.title_payment_unknown });
const sorted = (amounts: number[]) => amounts.toSorted((a, b) => a - b);

/** Goes up to the confirmation. From then on the backend books at once, but its answers wait for `answer()`. */
async function begin(flow: MoneyFlow, given: Parameters<MoneyFlow['reach']>[0]) {
  const { page, app } = given;
  const { path, booked, requests = 1, ledger = walletMovements, confirm = onKeypad() } = flow;
  await app.signIn();
  await flow.reach(given);
  const before = (await ledger(app)).length;
  let sent = 0;
  let answer = (_how: 'arrives' | 'is lost') => {};
  const fate = new Promise((resolve) => {
    answer = resolve;
  });
  const address = flow.isOnWebPage ? `${path}?*` : `${flow.gatewayPrefix ?? '/api'}${path}`;
  await page.route(`**${address}`, async (route) => {
    sent++;
    const { host, pathname, search } = new URL(route.request().url());
    // Only browsers are sure to know the names below "localhost", which partners have.
    const partner = { url: app.server.address + pathname + search, headers: { host }, maxRedirects: 0 };
    const response = await route.fetch(flow.isOnWebPage ? partner : {});
    // After a reload nobody waits for it.
    await ((await fate) === 'arrives' ? route.fulfill({ response }) : route.abort()).catch(() => {});
  });
  const expectBookedOnce = async () => {
    await expect
      .poll(async () => sorted((await ledger(app)).toReversed().slice(before)))
      .toEqual(sorted(booked));
    // The backend's question about a second payment would hide a second request.
    expect(sent, 'requests').toBe(requests);
  };
  await confirm(page, tap);
  await expectBookedOnce();
  return { answer, expectBookedOnce };
}

function holdToTheRules(flow: MoneyFlow): void {
  const { paid = (page) => heading(page, 'Paiement réussi'), unknown = unknownDialog } = flow;

  test('many taps pay once', async ({ page, app, camera }) => {
    const payment = await begin(flow, { page, app, camera });
    payment.answer('arrives');
    await expect(paid(page).first()).toBeVisible();
    await payment.expectBookedOnce();
  });

  test('an answer lost after the booking is told as unknown', async ({ page, app, camera }) => {
    const payment = await begin(flow, { page, app, camera });
    payment.answer('is lost');
    if (flow.isOnWebPage) await button(page, 'Retour').click();
    await expect(unknown(page).first()).toBeVisible();
    await expect(paid(page)).toHaveCount(0);
    // That would be a second payment.
    await expect(page.getByText(/réessayer/i)).toHaveCount(0);
    await payment.expectBookedOnce();
  });

  test('after a reload during the wait the customer hears of it', async ({ page, app, camera }) => {
    const payment = await begin(flow, { page, app, camera });
    await reload(page);
    payment.answer('arrives');
    await expect(unknownDialog(page)).toBeVisible();
    await payment.expectBookedOnce();
  });
}

const folder = new URL('./money/', import.meta.url);
const only = process.env.MONEY_FLOWS;

for (const file of readdirSync(folder).filter((file) => !only || file === `${only}.ts`)) {
  const flows: MoneyFlow[] = (await import(new URL(file, folder).href)).default;
  for (const flow of flows) test.describe(flow.name, () => holdToTheRules(flow));
}
