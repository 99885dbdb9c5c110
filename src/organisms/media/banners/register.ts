import { registerOrganism } from '@/engine/organisms';
import { OrgContentBannerLoader } from './skeleton';

registerOrganism('org_content_banner', {
  view: async () => (await import('./view')).OrgContentBanner,
  skeleton: OrgContentBannerLoader,
});
