import { registerOrganism } from '@/engine/organisms';
import { OrgQuickActionCarouselLoader } from '../quick-actions/skeletons';

registerOrganism('org_quick_action_carousel_v2', {
  view: async () => (await import('./view')).OrgQuickActionCarouselV2,
  skeleton: OrgQuickActionCarouselLoader,
});
