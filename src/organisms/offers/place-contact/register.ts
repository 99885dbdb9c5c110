import { registerOrganism } from '@/engine/organisms';

registerOrganism('org_sticked_buttons_with_title', {
  view: async () => (await import('./view')).OrgStickedButtonsWithTitle,
});
