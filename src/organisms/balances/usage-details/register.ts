import { registerOrganism } from '@/engine/organisms';
import { OrgUsageDetailsListLoader } from './skeleton';

registerOrganism('org_usage_details_list', {
  view: async () => (await import('./view')).OrgUsageDetailsList,
  skeleton: OrgUsageDetailsListLoader,
});
