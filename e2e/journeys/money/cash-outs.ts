import { texts as fr } from '../../../src/l10n/fr';
import { openCashOuts } from '../../support/cash-outs';
import { button, heading } from '../../support/finders';
import { type MoneyFlow, onKeypad } from '../../support/money';

export default [
  {
    name: 'a cash-out that is accepted',
    path: '/command',
    booked: [-10_100],
    async reach({ page }) {
      await openCashOuts(page);
      await button(page, 'Kiosque du Plateau').click();
    },
    confirm: onKeypad(fr.label_accept),
    paid: (page) => heading(page, 'Retrait effectué'),
  },
] satisfies MoneyFlow[];
