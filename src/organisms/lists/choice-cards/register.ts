import { registerOrganism } from '@/engine/organisms';
import { OrgCardContentSectionListLoader } from './skeleton';

registerOrganism('org_card_content_selection_list', {
  // A page that asks this question supplies the view: only it knows what follows from the answer.
  skeleton: OrgCardContentSectionListLoader,
});
