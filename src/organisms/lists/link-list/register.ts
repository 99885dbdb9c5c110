import { registerOrganism } from '@/engine/organisms';
import { RowsSkeleton } from '@/organisms/shared/rows-skeleton';

registerOrganism('org_list', {
  view: async () => (await import('./view')).OrgListItems,
  skeleton: RowsSkeleton,
});
