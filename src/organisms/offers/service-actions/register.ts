import { registerOrganism } from '@/engine/organisms';
import { RowsSkeleton } from '@/organisms/shared/rows-skeleton';

registerOrganism('org_list_card_l_actions', {
  view: async () => (await import('./view')).OrgListCardLActions,
  skeleton: RowsSkeleton,
});
