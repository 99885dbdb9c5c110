import { expect } from '@playwright/test';
import { texts as fr } from '../../../src/l10n/fr';
import { button, heading } from '../../support/finders';
import type { MoneyFlow } from '../../support/money';
import { enterSecretCode } from '../../support/secret-code';
import { openWallet } from '../../support/wallet';

const answerOf = (reference: string) => ({
  gatewayPrefix: '/mini-services',
  path: `/devoze/app/bm/v9/services/reference/${reference}/steps/next`,
});

/** The steps before the keypad are posted to the same path: `reach` goes as far as the keypad. */
const confirm: MoneyFlow['confirm'] = async (page, tap) => {
  await enterSecretCode(page, '258');
  await tap(button(page, '0'));
};

export default [
  {
    name: 'a withdrawal in a mini-service',
    ...answerOf('withdraw-deposit'),
    booked: [-5050],
    async reach({ page }) {
      await openWallet(page);
      await heading(page, 'Dernières opérations').waitFor();
      // The blocks below are drawn when they come near.
      await expect(async () => {
        await heading(page, 'Brivon Money').evaluate((title) =>
          title.closest('[data-scrolls]')?.scrollBy(0, 600),
        );
        expect(await button(page, 'Espèces').count()).toBe(1);
      }).toPass();
      await button(page, 'Espèces').click();
      await button(page, /^Retirer de l’argent/).click();
      await page.getByRole('combobox', { name: 'Point de vente' }).click();
      await page.getByRole('option', { name: 'Agence du Plateau' }).click();
      await page.getByRole('textbox', { name: 'Montant' }).fill('5000');
      await button(page, 'Continuer').click();
      await button(page, 'Confirmer').click();
      await heading(page, fr.label_enter_secret_code).waitFor();
    },
    confirm,
    paid: (page) => heading(page, 'Retrait effectué'),
  },
  {
    name: 'a loan at a merchant’s',
    ...answerOf('loan'),
    booked: [-20_600],
    async reach({ page }) {
      await button(page, 'Payer un marchand').click();
      await page.getByLabel(fr.label_merchant_code_number).fill('330021');
      await button(page, fr.label_continue).click();
      await page.getByLabel(fr.label_payment_amount).fill('60000');
      await button(page, 'Payer en plusieurs fois avec Nuvra').click();
      await page.getByRole('radio', { name: /^En 3 fois/ }).check();
      await page.getByRole('checkbox').check();
      await button(page, 'Confirmer').click();
      await heading(page, fr.label_enter_secret_code).waitFor();
    },
    confirm,
    paid: (page) => heading(page, 'Prêt accordé'),
  },
] satisfies MoneyFlow[];
