import { registerOrganism } from '@/engine/organisms';
import { OrgCardSBalanceWelcomeV2Loader as skeleton } from './skeleton';

registerOrganism('org_card_s_balance_welcome_v2', {
  view: async () => (await import('./view')).OrgCardSBalanceWelcomeV2,
  skeleton,
});
registerOrganism('org_card_s_balance_v2', {
  view: async () => (await import('./view')).OrgCardSBalanceV2,
  skeleton,
});
