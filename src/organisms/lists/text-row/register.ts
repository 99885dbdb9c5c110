import { registerOrganism } from '@/engine/organisms';
import { OrgContentTextLoader } from './skeleton';

registerOrganism('org_content_text_l', {
  view: async () => (await import('./view')).OrgContentTextL,
  skeleton: OrgContentTextLoader,
});
registerOrganism('org_content_text_l_button', {
  view: async () => (await import('./view')).OrgContentTextLButton,
  skeleton: OrgContentTextLoader,
});
registerOrganism('org_content_text_l_tag', {
  view: async () => (await import('./view')).OrgContentTextLTag,
  skeleton: OrgContentTextLoader,
});
