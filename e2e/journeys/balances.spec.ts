import type { Locator, Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { expect, test } from '../support/app';
import { button, heading, tab } from '../support/finders';
import { pressBack } from '../support/finger';
import { scrollTo } from '../support/home';
import { topUpBy } from '../support/line';
import { confirmWithCode } from '../support/secret-code';
import { enterAmount, enterMerchant } from '../support/wallet';

const section = (page: Page, title: string) =>
  page.locator('section', { has: heading(page, title) }).filter({ visible: true });

/** What is asked there from now on is late. Call it, and all of that is lost; what is asked later isn't. */
async function loseLate(page: Page, ...paths: string[]): Promise<() => void> {
  let lose = () => {};
  const isLost = new Promise<void>((resolve) => {
    lose = resolve;
  });
  let isOver = false;
  for (const path of paths) {
    await page.route(`**${path}`, (route) => (isOver ? route.continue() : isLost.then(() => route.abort())));
  }
  return () => {
    isOver = true;
    lose();
  };
}

/** The customer reads that, and goes back to the dashboard. */
async function leaveUnknown(page: Page): Promise<void> {
  const unknown = page.getByRole('dialog', { name: fr.title_payment_unknown });
  await unknown.getByRole('button', { name: fr.label_close }).click();
  await expect(unknown).toHaveCount(0);
  while (!(await tab(page, 'Accueil').isVisible())) await pressBack(page);
}

const tryAgainIn = (block: Locator) => block.getByRole('button', { name: fr.label_btn_try_again });

test('after a payment whose end nobody knows, home shows no operations from before it', async ({
  page,
  app,
}) => {
  await app.signIn();
  const latest = section(page, 'Dernières opérations');
  const rows = latest.getByText('Maquis Chez Tantie');
  await scrollTo(page, rows);
  const lose = await loseLate(page, '/home/transactions');
  await app.fault({ path: '/wallet/pay-merchant', lost: true });
  await enterMerchant(page);
  await enterAmount(page);
  await confirmWithCode(page);
  await leaveUnknown(page);
  await expect(latest).toBeVisible();
  await expect(rows).toHaveCount(0);
  lose();
  await tryAgainIn(latest).click();
  await expect(latest.getByText(/−2.525/)).toBeVisible();
  await expect(rows).toHaveCount(2);
});

test('after a top-up whose end nobody knows, neither home nor the line’s tab shows what was left before', async ({
  page,
  app,
}) => {
  await app.signIn();
  await tab(page, 'Ma ligne').click();
  const line = page.getByRole('main').filter({ visible: true });
  await expect(line.getByText('1 850 FCFA')).toBeVisible();
  await tab(page, 'Accueil').click();
  const left = button(page, /^2,4 Go/);
  await scrollTo(page, left);
  const loseHome = await loseLate(page, '/home/line');
  const loseLine = await loseLate(page, '/organisms/line-credit');
  await app.fault({ path: '/line/top-up', lost: true });
  await topUpBy(page, /Brivon Money$/);
  await button(page, /^2\s000 FCFA/).click();
  await button(page, fr.label_top_up_now).click();
  await confirmWithCode(page);
  await leaveUnknown(page);

  await scrollTo(page, heading(page, 'Mes raccourcis'));
  await expect(left).toHaveCount(0);
  loseHome();
  await tryAgainIn(section(page, 'Mes soldes')).click();
  await expect(left).toBeVisible();

  await tab(page, 'Ma ligne').click();
  await expect(line.getByText('Mon crédit')).toBeVisible();
  await expect(line.getByText('1 850 FCFA')).toHaveCount(0);
  loseLine();
  await tryAgainIn(line).click();
  await expect(line.getByText('3 850 FCFA')).toBeVisible();
});
