import { registerOrganism } from '@/engine/organisms';
import { coverGridLoader } from './skeleton';

registerOrganism('org_list_card_cover_s', {
  view: async () => (await import('./view')).OrgListCardCover,
  skeleton: coverGridLoader({ height: 'calc(207 * var(--h))', titled: true }),
});
registerOrganism('org_list_card_cover_categories', {
  view: async () => (await import('./view')).OrgListCardCoverCategories,
  skeleton: coverGridLoader({ height: 'calc(207 * var(--h))', titled: true }),
});
