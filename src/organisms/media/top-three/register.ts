import { registerOrganism } from '@/engine/organisms';
import { OrgTop3Loader } from './skeleton';

registerOrganism('org_top3card', {
  view: async () => (await import('./view')).OrgTop3Card,
  skeleton: OrgTop3Loader,
});
