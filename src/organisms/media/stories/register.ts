import { registerOrganism } from '@/engine/organisms';
import { OrgListStoryLoader } from './skeleton';

registerOrganism('org_story_carousel', {
  view: async () => (await import('./view')).OrgListStory,
  skeleton: OrgListStoryLoader,
});
