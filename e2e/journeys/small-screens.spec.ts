import type { Locator, Page } from '@playwright/test';
import { expect, test } from '../support/camera';
import { button, heading } from '../support/finders';
import { searchBills } from '../support/line';
import { openPageOf } from '../support/links';
import { enterSecretCode } from '../support/secret-code';
import merchantFlows from './money/merchant-payment';

/** Letters may reach a little out of their line. */
const isCut = (text: Locator) =>
  text.evaluate(
    ({ scrollWidth, clientWidth, scrollHeight, clientHeight }) =>
      scrollWidth > clientWidth || scrollHeight > 1.3 * clientHeight,
  );

const setTextSize = (page: Page, size: string) =>
  page.evaluate((to) => document.documentElement.style.setProperty('font-size', to), size);

test('a total is whole in the largest text, and above the buttons of a low screen', async ({
  page,
  app,
  camera,
}) => {
  const total = page.getByText(/^2\s525\sFCFA$/).last();
  await page.setViewportSize({ width: 360, height: 640 });
  await app.signIn();
  await merchantFlows[0]?.reach({ page, app, camera });

  await setTextSize(page, '200%');
  expect([await isCut(page.getByText('Total à payer')), await isCut(total)]).toEqual([false, false]);
  await setTextSize(page, '');

  await button(page, 'Confirmer').click();
  await enterSecretCode(page, '2580');
  await heading(page, 'Paiement réussi').waitFor();
  await expect(total).toBeInViewport({ ratio: 1 });
});

test('millions and long names are whole on a narrow phone', async ({ page, app }) => {
  const price = { value: '1250000', currency: 'FCFA' };
  const name = 'Marie-Joséphine Kouassi-Amoakon Épse N’Guessan';
  const items = [{ title: 'Transfert', subTitle1: name, price }];
  const transaction = { show: 'true', price, seeAll: { show: 'true', label: 'Historique' } };
  await page.setViewportSize({ width: 320, height: 1200 });
  await openPageOf(page, app, {
    offer: { organismName: 'org_section_card_s_info_single_list', items: [{ price, tagDiscount: '-17 %' }] },
    balance: { organismName: 'org_card_l_balance', transaction },
    recap: { organismName: 'org_recap', items: [{ title: name, button: { label: 'Modifier' } }] },
    movements: { organismName: 'org_details_l_list', items },
  });
  const texts = page.getByText(/^1\s250\s000\sFCFA$/).or(page.getByText(name));
  await expect(texts).toHaveCount(5);
  for (const text of await texts.all()) expect(await isCut(text), await text.innerText()).toBe(false);
});

test('a tag leaves the text beside it its line', async ({ page, app }) => {
  const tag = 'Renouvellement automatique chaque mois';
  const offer = { title: 'Pass Cinéma', tag, label: tag };
  await openPageOf(page, app, {
    subscriptions: {
      organismName: 'org_card_description_partial_2',
      items: [offer, { title: 'Pass Séries illimité', tag: 'Actif' }],
    },
    offers: { organismName: 'org_section_card_l_info', items: [{ items: [offer] }] },
    movements: {
      organismName: 'org_details_l_list_filter',
      sectionTitle: 'Pass Cinéma',
      filterItems: [offer],
    },
  });
  const titles = page.getByText('Pass Cinéma', { exact: true });
  await expect(titles).toHaveCount(3);
  for (const title of await titles.all()) expect((await title.boundingBox())?.height).toBeLessThan(40);

  // So does a short one in larger text.
  await setTextSize(page, '150%');
  const height = async () => (await page.getByText('Pass Séries illimité').boundingBox())?.height;
  await expect.poll(height).toBeLessThan(70);
});

test('a bill’s amount stays on one line in larger text', async ({ page, app }) => {
  await page.setViewportSize({ width: 320, height: 800 });
  await app.signIn();
  await button(page, 'Mes factures').click();
  await searchBills(page, 'Mon numéro');
  const amount = page.getByRole('article').getByText(/^12\s500\sFCFA$/);
  await setTextSize(page, '120%');
  const lines = await amount.evaluate(
    (text) => text.clientHeight / Number.parseFloat(getComputedStyle(text).lineHeight),
  );
  expect(Math.round(lines)).toBe(1);
});
