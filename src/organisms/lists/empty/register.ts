import { registerOrganism } from '@/engine/organisms';
import { OrgEmptyLoader } from './skeleton';

registerOrganism('org_empty', {
  view: async () => (await import('./view')).OrgEmpty,
  skeleton: OrgEmptyLoader,
});
