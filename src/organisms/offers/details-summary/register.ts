import { registerOrganism } from '@/engine/organisms';
import { OrgDetailHeaderCardLoader } from './skeleton';

registerOrganism('org_detail_header_card', {
  view: async () => (await import('./view')).OrgDetailHeaderCard,
  skeleton: OrgDetailHeaderCardLoader,
});
