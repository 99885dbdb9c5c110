import { registerOrganism } from '@/engine/organisms';
import { OrgDescriptionWithLabelLoader } from '../description/skeleton';

registerOrganism('org_description_with_label', {
  view: async () => (await import('./view')).OrgDescriptionWithLabel,
  skeleton: OrgDescriptionWithLabelLoader,
});
