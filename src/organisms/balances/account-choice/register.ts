import { registerOrganism } from '@/engine/organisms';
import { RowsSkeleton } from '@/organisms/shared/rows-skeleton';

registerOrganism('org_list_card_content_detail', {
  view: async () => (await import('./view')).OrgListCardContentDetail,
  skeleton: RowsSkeleton,
});
