import { registerOrganism } from '@/engine/organisms';
import { OrgContentCardGenericLoader } from './skeleton';

registerOrganism('org_card_content_generic', {
  view: async () => (await import('./view')).OrgContentCardGeneric,
  skeleton: OrgContentCardGenericLoader,
});
