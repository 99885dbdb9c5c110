import { registerOrganism } from '@/engine/organisms';
import { OrgRecapLoader } from './skeleton';

registerOrganism('org_recap', {
  view: async () => (await import('./view')).OrgRecap,
  skeleton: OrgRecapLoader,
});
