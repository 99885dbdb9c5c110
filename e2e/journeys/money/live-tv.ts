import { choosePass, openLiveMatch } from '../../support/live-tv';
import type { MoneyFlow } from '../../support/money';

export default [
  {
    name: 'the tournament’s pass',
    path: '/marketplace/subscribe',
    booked: [-1_000],
    async reach({ page }) {
      await openLiveMatch(page);
      await choosePass(page);
    },
  },
] satisfies MoneyFlow[];
