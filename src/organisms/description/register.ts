import { registerOrganism } from '@/engine/organisms';
import { OrgDescriptionLoader } from './skeleton';

registerOrganism('org_description', {
  view: async () => (await import('./view')).OrgDescription,
  skeleton: OrgDescriptionLoader,
});
