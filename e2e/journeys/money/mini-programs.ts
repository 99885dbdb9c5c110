import { button } from '../../support/finders';
import { openShop, shopButton } from '../../support/mini-programs';
import type { MoneyFlow } from '../../support/money';

export default [
  {
    name: 'a basket in a mini-program',
    path: '/mini-programs/pay',
    booked: [-4_500],
    async reach({ page }) {
      await openShop(page);
      await shopButton(page, /^Ajouter Riz/).click();
      await shopButton(page, 'Payer avec Tavik').click();
      await button(page, /^Brivon Money/).click();
    },
  },
] satisfies MoneyFlow[];
