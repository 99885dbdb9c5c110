import { registerOrganism } from '@/engine/organisms';
import { OrgListCardCoverLoader as skeleton } from './skeleton';

registerOrganism('org_list_card_cover_s', {
  view: async () => (await import('./view')).OrgListCardCover,
  skeleton,
});
registerOrganism('org_list_card_cover_categories', {
  view: async () => (await import('./view')).OrgListCardCoverCategories,
});
