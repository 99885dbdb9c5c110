import { registerOrganism } from '@/engine/organisms';
import { OrgListCardLHistoryLoader } from './skeleton';

registerOrganism('org_list_card_l_history', {
  view: async () => (await import('./view')).OrgListCardLHistory,
  skeleton: OrgListCardLHistoryLoader,
});
