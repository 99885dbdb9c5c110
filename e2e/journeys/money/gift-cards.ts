import { button, heading } from '../../support/finders';
import { openByLink } from '../../support/links';
import { type MoneyFlow, onCodePage } from '../../support/money';

export default [
  {
    name: 'a gift card, on the code page',
    path: '/gift-cards/buy',
    booked: [-10_000],
    async reach({ page, app }) {
      await openByLink(page, app, { routeName: '/BasicScreenPagePath', body: { screenName: 'GIFT_CARDS' } });
      await button(page, /^10\s000 FCFA/).click();
    },
    confirm: onCodePage(),
    paid: (page) => heading(page, 'Carte cadeau achetée'),
  },
] satisfies MoneyFlow[];
