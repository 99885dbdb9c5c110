import { registerOrganism } from '@/engine/organisms';
import { OrgListContentTextLExpandableLoader } from './skeleton';

registerOrganism('org_list_content_text_l_expandable', {
  view: async () => (await import('./view')).OrgListContentTextLExpandable,
  skeleton: OrgListContentTextLExpandableLoader,
});
