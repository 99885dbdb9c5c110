import { registerOrganism } from '@/engine/organisms';
import { OrgCardSInformationListLoader } from '../section-card-info/skeletons';

registerOrganism('org_section_card_s_info_single_list', {
  view: async () => (await import('./view')).OrgCardSInformationSingleList,
  skeleton: OrgCardSInformationListLoader,
});
