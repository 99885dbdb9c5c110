import { button } from '../../support/finders';
import { chooseTickets, openMusicService } from '../../support/marketplace';
import type { MoneyFlow } from '../../support/money';

export default [
  {
    name: 'a subscription to a service',
    path: '/marketplace/subscribe',
    booked: [-500],
    async reach({ page }) {
      await openMusicService(page);
      await button(page, 'S’abonner').click();
    },
  },
  {
    name: 'tickets for an event',
    path: '/marketplace/tickets',
    booked: [-25_000],
    reach: ({ page }) => chooseTickets(page),
  },
] satisfies MoneyFlow[];
