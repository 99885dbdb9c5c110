/*
 * Buys gift cards until the app asks for a rating, then follows that rating through a failed and a
 * successful send. The faked settings decide at which purchase the question comes, so they must be
 * in place before signing in.
 */
import type { Page } from '@playwright/test';
import { texts as fr } from '../../src/l10n/fr';
import { expect, test } from '../support/app';
import { button } from '../support/finders';
import { confirmWithCode } from '../support/secret-code';

/**
 * Starts at the home page and ends at the receipt, where the question may appear.
 */
async function sendGiftCard(page: Page, amount: RegExp): Promise<void> {
  await button(page, 'Cartes cadeaux').click();
  await button(page, amount).click();
  await confirmWithCode(page);
  await button(page, 'Voir le code').click();
  await expect(page.getByRole('heading', { name: 'Paiement réussi' })).toBeVisible();
}

test('customers are asked how a payment went at the use that the operator has set', async ({ page, app }) => {
  // With 2, the first gift card passes without a question and the second brings it up.
  const answer = { referenceAction: { GIFT_CARD: 2 } };
  await app.fault({ path: '/global-settings', times: 9, status: 200, answer });
  await app.signIn();
  await sendGiftCard(page, /^2\s000 FCFA/);
  await button(page, 'Retour à l’accueil').last().click();
  await sendGiftCard(page, /^5\s000 FCFA/);

  await expect(page.getByRole('heading', { name: fr.title_rate })).toBeVisible();
  await expect(button(page, fr.label_send)).toBeDisabled();
  // Sliding from the first to the fifth selects 5; the tap on 4 afterwards replaces it, and 4 is
  // sent.
  await button(page, '1/5').dragTo(button(page, '5/5'), { targetPosition: { x: 50, y: 20 } });
  await expect(button(page, '5/5')).toHaveAttribute('aria-pressed', 'true');
  await button(page, '4/5').click();
  // Of 360 characters the field keeps 350, as the request shows.
  await page.getByLabel(fr.label_rate).fill('x'.repeat(360));
  await expect(page.getByText(fr.label_enter_characters(350))).toBeVisible();
  await app.fault({ path: '/common/ratings/add-rating', status: 500 });
  await button(page, fr.label_send).click();
  await expect(page.getByText(fr.general_error)).toBeVisible();
  // Awaited only from here, so the failed request isn't taken for the second.
  const sent = page.waitForRequest('**/common/ratings/add-rating');
  await button(page, fr.label_send).click();
  expect((await sent).postDataJSON()).toEqual({
    rating: 4,
    comment: 'x'.repeat(350),
    actionType: 'GIFT_CARD',
  });
  await expect(page.getByText(fr.label_success_voice_costumer)).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Paiement réussi' })).toBeVisible();
});
