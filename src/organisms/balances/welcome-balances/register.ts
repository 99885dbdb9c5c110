import { registerOrganism } from '@/engine/organisms';
import { OrgCardSBalanceWelcomeLoader } from './skeleton';

registerOrganism('org_card_s_balance_welcome', {
  view: async () => (await import('./view')).OrgCardSBalanceWelcome,
  skeleton: OrgCardSBalanceWelcomeLoader,
});
