import { registerOrganism } from '@/engine/organisms';
import { OrgButtonLoader } from './skeleton';

registerOrganism('org_button', {
  view: async () => (await import('./view')).OrgButton,
  skeleton: OrgButtonLoader,
});
