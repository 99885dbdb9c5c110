import { registerOrganism } from '@/engine/organisms';
import { OrgListCardDescriptionButtonLoader } from './skeleton';

registerOrganism('org_card_description_single_title', {
  view: async () => (await import('./view')).OrgCardDescriptionSingleTitle,
});
registerOrganism('org_card_description_datapass', {
  view: async () => (await import('./view')).OrgListCardDescriptionButton,
  skeleton: OrgListCardDescriptionButtonLoader,
});
