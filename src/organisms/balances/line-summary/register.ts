import { registerOrganism } from '@/engine/organisms';
import { OrgSectionInfoMyLineLoader } from './skeleton';

registerOrganism('org_section_info_my_line', {
  view: async () => (await import('./view')).OrgSectionInfoMyLine,
  skeleton: OrgSectionInfoMyLineLoader,
});
