import { registerOrganism } from '@/engine/organisms';
import { OrgSubscribeNowLoader } from './skeleton';

registerOrganism('org_subscribe', {
  view: async () => (await import('./view')).OrgSubscribeNow,
  skeleton: OrgSubscribeNowLoader,
  notOn: 'EVENT_DETAILS',
});
