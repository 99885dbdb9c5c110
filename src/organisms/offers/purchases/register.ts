import { registerOrganism } from '@/engine/organisms';
import { OrgDetailsLListLoader as skeleton } from '@/organisms/transactions/movements/skeleton';

for (const kind of ['services', 'favorites', 'documents', 'events'] as const) {
  registerOrganism(`org_list_details_l_purchaseslist_${kind}`, {
    view: async () => (await import('./view')).purchasesOf(kind),
    skeleton,
  });
}
registerOrganism('org_list_details_l_service', {
  view: async () => (await import('./view')).OrgListDetailsLService,
  skeleton,
});
