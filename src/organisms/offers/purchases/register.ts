import { registerOrganism } from '@/engine/organisms';
import { OrgDetailsLListLoader as skeleton } from '@/organisms/transactions/movements/skeleton';
import type { OrgListPurchasesListType } from './cards';

const purchases = (type: OrgListPurchasesListType) => ({
  view: async () => (await import('./view')).purchasesOf(type),
  skeleton,
});

registerOrganism('org_list_details_l_purchaseslist_services', purchases('services'));
registerOrganism('org_list_details_l_purchaseslist_favorites', purchases('favorites'));
registerOrganism('org_list_details_l_purchaseslist_documents', purchases('documents'));
registerOrganism('org_list_details_l_purchaseslist_events', purchases('events'));
registerOrganism('org_list_details_l_service', {
  view: async () => (await import('./view')).OrgListDetailsLService,
  skeleton,
});
