import { registerOrganism } from '@/engine/organisms';
import { OrgSubscriptionsLoader } from './skeleton';

registerOrganism('org_card_description_partial_2', {
  view: async () => (await import('./view')).OrgSubscriptions,
  skeleton: OrgSubscriptionsLoader,
});
