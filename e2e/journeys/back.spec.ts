import type { Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { expect, test } from '../support/app';
import { enterAsGuest, openAssistance } from '../support/assistance';
import { button, tab } from '../support/finders';
import { onScreen, pressBack } from '../support/finger';
import { scrollTo } from '../support/home';
import { searchBills } from '../support/line';
import { openLiveMatch } from '../support/live-tv';
import { holdBack } from '../support/slow';

type Question = {
  /** What is asked of the server. */
  path: string;
  /** The way there, up to the last tap. */
  reach?: (page: Page) => Promise<unknown>;
  ask: (page: Page) => Promise<unknown>;
  isGuest?: boolean;
};

const questions: Record<string, Question> = {
  'a short link': { path: '/deeplinks/recharge', ask: (page) => page.goto('/?link=recharge') },
  'a partner’s link': {
    path: '/partners/cinema',
    reach: async (page) => {
      await scrollTo(page, button(page, 'Ciné Plateau'));
      // As when the browser allows no tab: the app then asks.
      await page.evaluate('window.open = () => null');
    },
    ask: (page) => button(page, 'Ciné Plateau').click(),
  },
  'a partner’s token': { path: '/tv-token', ask: (page) => button(page, 'Tavik TV').click() },
  'the right to watch': {
    path: '/programs',
    reach: async (page) => {
      await openLiveMatch(page);
      await button(page, fr.label_watch_live).waitFor();
    },
    ask: (page) => button(page, fr.label_watch_live).click(),
  },
  'a bill': {
    path: '/command',
    reach: async (page) => {
      await button(page, 'Mes factures').click();
      await searchBills(page, 'Autre numéro', '0708080808');
    },
    ask: (page) => button(page, fr.label_view_bill).first().click(),
  },
  'a friend’s number': {
    path: '/referral-query/isEligible',
    reach: async (page) => {
      await tab(page, 'Marketplace').click();
      await button(page, 'Inviter').click();
      await button(page, 'Inviter des proches').click();
      await button(page, fr.label_select_number).click();
      await page.getByRole('textbox', { name: fr.label_input_contacts }).fill('0722222222');
    },
    ask: (page) => button(page, fr.label_confirm_number).click(),
  },
  'the operator’s own claim form': {
    path: '/global-settings',
    reach: (page) => button(page, fr.label_assistance).first().click(),
    ask: (page) => button(page, fr.label_claims).click(),
    isGuest: true,
  },
};

for (const [name, { path, reach, ask, isGuest }] of Object.entries(questions)) {
  test(`${name}, called off by Back, opens nothing later`, async ({ page, app }) => {
    if (isGuest) {
      // These settings are only asked for at a tap when they couldn't be had before.
      await page.route(`**${path}`, (route) => route.fulfill({ status: 503, json: {} }));
      await enterAsGuest(page);
    } else await app.signIn();
    await reach?.(page);

    const answer = await holdBack(page, path);
    await ask(page);
    const wait = page.locator('dialog[open]');
    await expect(wait).toBeVisible();
    await pressBack(page);
    await expect(wait).toHaveCount(0);

    const pages = page.locator('[data-layer]');
    const before = await pages.count();
    await answer();
    await expect(page.getByText('07 22 22 22 22')).toHaveCount(0);
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await expect(pages).toHaveCount(before);
  });
}

test('the browser’s question about the position, called off by Back, leads nowhere later', async ({
  page,
  app,
}) => {
  await page.addInitScript(() => {
    navigator.geolocation.getCurrentPosition = (_, refuse) =>
      Object.assign(window, { answer: () => refuse?.({} as GeolocationPositionError) });
  });
  await app.signIn();
  await openAssistance(page, fr.label_shop_locator);
  await expect.poll(() => page.evaluate('typeof answer')).toBe('function');
  await pressBack(page);
  await page.evaluate('answer()');
  await onScreen(page);
  await expect(button(page, fr.label_shop_locator)).toBeVisible();
});
