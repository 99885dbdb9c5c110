import { registerOrganism } from '@/engine/organisms';
import { OrgTopUpLoader } from './skeleton';

registerOrganism('org_topup', {
  // A page that asks for an amount places the view itself: only it knows the next step.
  view: async () => () => null,
  skeleton: OrgTopUpLoader,
});
