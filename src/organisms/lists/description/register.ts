import { registerOrganism } from '@/engine/organisms';
import { OrgDescriptionLoader, OrgDescriptionWithLabelLoader } from './skeleton';

registerOrganism('org_description', {
  view: async () => (await import('./view')).OrgDescription,
  skeleton: OrgDescriptionLoader,
});
registerOrganism('org_description_with_label', {
  view: async () => (await import('./labelled')).OrgDescriptionWithLabel,
  skeleton: OrgDescriptionWithLabelLoader,
});
