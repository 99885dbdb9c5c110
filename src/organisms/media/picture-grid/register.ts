import { registerOrganism } from '@/engine/organisms';
import { gridLoader } from './skeleton';

registerOrganism('org_card_m_grid', {
  view: async () => (await import('./view')).OrgCardMGrid,
  skeleton: gridLoader(12),
});
registerOrganism('org_card_m_grid_circle', {
  view: async () => (await import('./view')).OrgCardMGridCircle,
  skeleton: gridLoader(4, '50%'),
});
