import { registerOrganism } from '@/engine/organisms';

registerOrganism('org_content_banner', {
  view: async () => (await import('./view')).OrgContentBanner,
});
