import { registerOrganism } from '@/engine/organisms';
import { OrgCardLInformationPassMixLoader, OrgCardSInformationListLoader } from './skeletons';

registerOrganism('org_section_card_l_info', {
  view: async () => (await import('./large')).OrgCardLInformationListMix,
  skeleton: OrgCardLInformationPassMixLoader,
});
registerOrganism('org_section_card_l_info_isOverview', {
  view: async () => (await import('./large')).OrgCardLInformationOverview,
  skeleton: OrgCardLInformationPassMixLoader,
});
registerOrganism('org_section_card_s_info', {
  view: async () => (await import('./small')).OrgCardSInformationList,
  skeleton: OrgCardSInformationListLoader,
});
registerOrganism('org_section_card_s_info_single_list', {
  view: async () => (await import('./single-list')).OrgCardSInformationSingleList,
  skeleton: OrgCardSInformationListLoader,
});
