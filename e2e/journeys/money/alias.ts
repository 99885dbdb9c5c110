import { reachAliasRecap } from '../../support/alias';
import type { MoneyFlow } from '../../support/money';

export default [
  { name: 'an alias', path: '/pi/transfers', booked: [-2500], reach: ({ page }) => reachAliasRecap(page) },
] satisfies MoneyFlow[];
