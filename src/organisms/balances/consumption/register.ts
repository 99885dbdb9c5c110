import { registerOrganism } from '@/engine/organisms';
import { OrgCardConsumptionLoader } from './skeleton';

registerOrganism('org_card_consumption', {
  view: async () => (await import('./view')).OrgCardConsumption,
  skeleton: OrgCardConsumptionLoader,
});
