import type { Page } from '@playwright/test';
import { button, heading } from '../../support/finders';
import type { MoneyFlow } from '../../support/money';

const checkoutButton = (page: Page) => page.frameLocator('iframe').getByRole('button', { name: 'Payer' });

export default [
  {
    name: 'money by card into the wallet',
    path: '/payment',
    isOnWebPage: true,
    booked: [5000],
    async reach({ page }) {
      await button(page, /^Ajouter 5.000 FCFA$/).click();
      await checkoutButton(page).waitFor();
    },
    confirm: (page, tap) => tap(checkoutButton(page)),
    paid: (page) => heading(page, 'Argent ajouté'),
  },
] satisfies MoneyFlow[];
