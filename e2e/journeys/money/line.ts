import { button, tab } from '../../support/finders';
import type { MoneyFlow } from '../../support/money';

export default [
  {
    name: 'a pass from the line’s tab',
    path: '/line/buy',
    booked: [-300],
    async reach({ page }) {
      await tab(page, 'Ma ligne').click();
      await button(page, /^Pass Jour/).click();
    },
  },
  {
    name: 'credit for the own line',
    path: '/line/top-up',
    booked: [-2000],
    async reach({ page }) {
      await tab(page, 'Ma ligne').click();
      await button(page, 'Recharger').click();
      await button(page, /^2\s000 FCFA/).click();
    },
  },
] satisfies MoneyFlow[];
