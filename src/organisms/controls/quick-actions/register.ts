import { registerOrganism } from '@/engine/organisms';
import {
  OrgQuickActionCarouselLoader,
  OrgQuickActionsBigLoader,
  OrgQuickActionsRoundedLoader,
  OrgQuickActionsSmallLoader,
} from './skeletons';

registerOrganism('org_quickactions_big', {
  view: async () => (await import('./big')).OrgQuickActionsBig,
  skeleton: OrgQuickActionsBigLoader,
});
registerOrganism('org_quickactions_small', {
  view: async () => (await import('./small')).OrgQuickActionsSmall,
  skeleton: OrgQuickActionsSmallLoader,
});
registerOrganism('org_quickactions_rounded', {
  view: async () => (await import('./rounded')).OrgQuickActionsRounded,
  skeleton: OrgQuickActionsRoundedLoader,
});
registerOrganism('org_quick_action_carousel', {
  view: async () => (await import('./carousel')).OrgQuickActionCarousel,
  skeleton: OrgQuickActionCarouselLoader,
});
