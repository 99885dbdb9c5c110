import { registerOrganism } from '@/engine/organisms';
import { OrgTopUpLoader } from './skeleton';

registerOrganism('org_topup', {
  // A page that asks for an amount supplies the view: only it knows the next step.
  skeleton: OrgTopUpLoader,
});
