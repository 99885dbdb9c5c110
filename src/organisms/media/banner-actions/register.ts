import { registerOrganism } from '@/engine/organisms';
import { OrgHorizBannerActionsLoader } from './skeleton';

registerOrganism('org_horiz_banner_actions', {
  view: async () => (await import('./view')).OrgHorizBannerActions,
  skeleton: OrgHorizBannerActionsLoader,
});
